/*
 * Adds a single subject to the gallery: three heroes with rings, lanes and a cone on the ground
 * before them, in the colors for a ready and a cancelled aim. The painter is added to the stage
 * first, and Show then hangs the marks on each hero.
 */
using Tidehold.Client.World.Marks;
using Tidehold.Engine.Views;

namespace Tidehold.Dev.Gallery;

/// <summary>The shapes that show where a skill is aimed.</summary>
static class AimSubjects
{
    public static void AddTo(Gallery gallery) => gallery.Add("aim", "together", static stage =>
    {
        stage.Add(new MarkPainter(stage.Peer, stage.Window.Count));
        Show(stage, "Orca", new Vector3(-8, 0, 0), 70, AimColors.Ready, new GroundMark(GroundShape.Ring, 5.5f), new GroundMark(GroundShape.Lane, 5.5f, 1.6f));
        Show(stage, "Axolt", new Vector3(1, 0, 3), 150, AimColors.Cancelled, new GroundMark(GroundShape.Lane, 7, 2.4f));
        Show(stage, "Tazia", new Vector3(6, 0, -3), 40, AimColors.Ready, new GroundMark(GroundShape.Cone, 6, 5));
        stage.LookAt(new Vector3(-1, 0, 0));
    });

    static void Show(GalleryStage stage, string hero, Vector3 place, float yaw, Vector4 color, params GroundMark[] marks)
    {
        // The unit has to stand before its marks are added, for they are components of its object;
        // all marks of one hero share one color.
        var unit = stage.Show(hero, place, "idle", yaw);
        stage.Peer.Run(() =>
        {
            foreach (var mark in marks) unit.Object.Add(mark).Color = color;
        });
    }
}
