using System.Numerics;
using Tidehold.Game.Ui;

namespace Tidehold.Samples.Front;

/// <summary>What may lie over any other screen.</summary>
static class NoticeSamples
{
    [Sample("front/message")]
    public static void Message(SampleStage stage) =>
        stage.Add<ErrorNotification>().DisplayErrorWindow("The connection to the server was lost.");

    [Sample("message-long")]
    public static void LongMessage(SampleStage stage) => stage.Add<ErrorNotification>().DisplayErrorWindow(
        $"No browser could be opened. This address is on your clipboard: http://127.0.0.1:7778/guestconversion/?SessionID={new string('5', 24)}&&TokenID={new string('a', 64)}");

    [Sample("front/wait")]
    public static void Waiting(SampleStage stage)
    {
        stage.Add<LoadingWaitingCanvas>();
        LoadingWaitingCanvas.ShowLoading("Creating request, please wait.");
    }

    [Sample("front/touch", Moments = [0.1f])]
    public static void Touch(SampleStage stage)
    {
        stage.Add<OnTouchIndicatorManager>();
        stage.Screens.Input.PointerDown(1, new Vector2(640, 360));
    }
}
