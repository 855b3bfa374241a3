/*
 * Checks the figures that FigureSet keeps for model views, mostly by where the weapon anchor is.
 * The constructor puts one view into the active scene, and Update moves the figures on by a
 * sixtieth of a second. The tests run no peer frames, so a change shows only after figures.Update.
 */
using Tidehold.Client.Models;
using Tidehold.Client.World.Figures;
using Tidehold.Engine.Content;
using Tidehold.Engine.Views;

namespace Tidehold.Client.Tests.World;

public sealed class FigureTests : IDisposable
{
    const float Frame = 1 / 60f;

    readonly TestPeer test = new();
    readonly FigureSet figures = new(new ModelLibrary(ContentFolder.Find()));
    readonly ModelView view;

    public FigureTests() => view = peer.Run(() => peer.Scenes.Active.Create("Orca", made => made.Add(new ModelView { Model = "Orca" })).Get<ModelView>()!);

    public void Dispose() => test.Dispose();

    Peer peer => test.Peer;

    Figure Update()
    {
        figures.Update(peer, Frame);
        return figures.Find(view)!;
    }

    [Fact]
    public void A_hero_who_looks_north_has_the_weapon_hand_in_the_east()
    {
        // The object hasn't been moved, so the sign of X alone tells the side, and half a turn
        // flips it.
        Assert.True(Update().Anchor("weapon").X > 0.1f);
        view.Object.Rotation = Turn.Yaw(180);
        Assert.True(Update().Anchor("weapon").X < -0.1f);
    }

    [Fact]
    public void One_action_glides_into_the_next()
    {
        var before = Update().Anchor("weapon");
        view.Pose = "attack";
        view.PoseTime = 0.5f;
        var offset = new List<float>();
        for (var i = 0; i < 12; i++)
        {
            var now = Update().Anchor("weapon");
            offset.Add(Vector3.Distance(before, now));
            before = now;
        }
        // The twelve steps cover 0.2 s. Together they must go somewhere, no single one may make
        // half the way, and the last must be still, as PoseTime stays at 0.5.
        Assert.True(offset.Sum() > 0.3f);
        Assert.True(offset.Max() < offset.Sum() / 2);
        Assert.Equal(0, offset[^1], 4);
    }

    [Fact]
    public void Who_is_put_elsewhere_is_there_in_his_new_pose_at_once()
    {
        view.Pose = "death";
        view.PoseTime = 1;
        Update();
        (view.Pose, view.PoseTime) = ("idle", 0);
        view.Object.Position = new Vector3(50, 0, 50);
        var arrived = Update().Anchor("weapon");
        // A second update moves nothing, so no glide from the old pose or place was left over.
        Assert.Equal(0, Vector3.Distance(arrived, Update().Anchor("weapon")), 4);
    }

    [Fact]
    public void What_is_hidden_or_removed_is_not_drawn()
    {
        // Makes the figure first, so that there is one to drop.
        Update();
        view.Object.IsShown = false;
        figures.Update(peer, Frame);
        Assert.Empty(figures.Shown);

        view.Object.IsShown = true;
        peer.Run(view.Object.Remove);
        figures.Update(peer, Frame);
        Assert.Empty(figures.Shown);
        Assert.Null(figures.Find(view));
    }
}
