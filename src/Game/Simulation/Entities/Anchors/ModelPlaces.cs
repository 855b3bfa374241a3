using Tidehold.Engine.Views;

namespace Tidehold.Game.Simulation;

/// <summary>Client: the sockets of a unit's model. They follow its animation.</summary>
static class ModelPlaces
{
    static readonly Vector3 shoulder = new(0.55f, 0.42f, -0.35f);

    /// <param name="height">Where the middle of the body is while nobody draws it.</param>
    public static void AddTo(SceneObject model, float height, bool isHero)
    {
        var chest = Add("hit");
        chest.Add<SetHitVFXPos>();
        if (!isHero) return;
        var hand = Add("hand");
        hand.Add<SetHandVfxPos>();
        hand.Add<SetHandPosForBullock>();
        Add("tail").Add<SetTailVfxPos>();
        var weapon = Add("weapon");
        weapon.Add<SetHandVfxPos>();
        weapon.Add<SetWeaponPosVfx>();
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            chest.AddChild("shoulder", place =>
            {
                place.LocalPosition = shoulder with { X = shoulder.X * side };
                place.Add<SetShoulderPosVFX>();
            });

        SceneObject Add(string name) => model.AddChild(name, place =>
        {
            place.LocalPosition = new Vector3(0, height, 0);
            place.Add(new AnchorView(name));
        });
    }
}
