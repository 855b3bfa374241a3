/*
 * Sets up screens that can cover whatever lies beneath: an error window, a waiting canvas, an
 * outage notice and a touch mark. Each method puts its component on the stage and then drives it
 * into the state to be seen. Only the outage sample builds the menu underneath first, since it
 * needs the backend manager to run a request.
 */
using System.Numerics;
using Tidehold.API;
using Tidehold.Game.Backend;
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

    [Sample("front/outage")]
    public static void Outage(SampleStage stage)
    {
        SampleMenu.Open(stage);
        stage.Add<OutageNotice>();
        var backend = TideholdBackEndManager.instance!;
        backend.Run(backend.Ask<BaseWSResponse>(Fail, static _ => { }));

        // Answers with a network error before any wait, so the failure needs no server. The yield
        // break makes this an iterator, the form in which Ask takes a request.
        static IEnumerator<Wait> Fail(Action<BaseWSResponse> answer)
        {
            answer(BaseWSResponse.FromNetworkError<BaseWSResponse>(0, "Connection refused (127.0.0.1:7778)"));
            yield break;
        }
    }

    [Sample("front/touch", Moments = [0.1f])]
    public static void Touch(SampleStage stage)
    {
        stage.Add<OnTouchIndicatorManager>();
        stage.Screens.Input.PointerDown(1, new Vector2(640, 360));
    }
}
