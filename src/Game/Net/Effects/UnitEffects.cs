using Tidehold.Engine.Effects;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Net;

/// <summary>Building blocks of the calls that show effects.</summary>
public static class UnitEffects
{
    extension(LivingEntity unit)
    {
        /// <summary>Whether the unit wears an effect whose name contains the text.</summary>
        public bool Wears(string name) => unit.vfxSubscribed.Exists(effect => effect.IsLive() && effect.Object.Name.Contains(name));

        /// <summary>Ends all effects of the unit whose names contain the text.</summary>
        public void EndEffects(string name)
        {
            foreach (var effect in unit.vfxSubscribed)
                if (effect.IsLive() && effect.Object.Name.Contains(name)) effect.Object.Remove();
        }

        /// <summary>Ends the effects of a dead unit but for those that outlast it.</summary>
        public IEnumerator<Wait> EndEffectsAfter(float seconds)
        {
            var worn = unit.vfxSubscribed.FindAll(static effect => !effect.ignoreDead);
            if (seconds > 0) yield return Wait.Seconds(seconds);
            foreach (var effect in worn) effect.Live()?.Object.Remove();
            unit.vfxSubscribed.RemoveAll(static effect => effect.IsRemoved);
        }

        /// <summary>An effect that moves with the unit, for some seconds or, for 0, until it is ended by name.</summary>
        public SceneObject? Wear(string path, float seconds = 0) => Show(path, unit.Object, unit)?.Lasting(seconds);

        /// <summary>As <see cref="Wear"/>, unless the unit wears it already.</summary>
        public SceneObject? WearOnce(string path) => unit.Wears(path) ? null : unit.Wear(path);

        /// <summary>An effect of the unit's that stays where it is put; none once its seconds are over.</summary>
        public SceneObject? Leave(string path, Vector3 at, float seconds)
        {
            if (seconds <= 0 || Show(path, parent: null, unit) is not { } effect) return null;
            effect.Position = at;
            return effect.Lasting(seconds);
        }

        /// <summary>The place on the unit where blows are seen to land.</summary>
        public SceneObject? HitPlace => unit.Object.GetInChildren<SetHitVFXPos>()?.Object;
    }

    /// <summary>The template of something that is only shown; null on a server.</summary>
    public static Template? Find(string path) => AssetManager.instance?.GetVFXGameObject(path);

    /// <summary>An effect that moves with an object and belongs to a unit. Null where effects aren't loaded, as on a server.</summary>
    public static SceneObject? Show(string path, SceneObject? parent, LivingEntity? host)
    {
        var effect = AssetManager.instance?.InstantiateFromPath(path, parent);
        effect?.Get<VFXSubscriber>()?.Initialized(host);
        // A returning player must see a warning as far on as it is.
        if (Peer.Current.Network.Client?.ReplayAge is { } age) effect?.GetInChildren<EffectView>()?.HeadStart = age;
        return effect;
    }

    extension(SceneObject effect)
    {
        /// <summary>Leaves the effect where it is, or has it follow an object without turning with it.</summary>
        public SceneObject Detach(SceneObject? follow = null)
        {
            effect.Parent = null;
            if (follow != null) (effect.Get<PositionConstraint>() ?? effect.Add<PositionConstraint>()).AddSource(follow);
            return effect;
        }

        /// <summary>Ends the effect after some seconds; for 0 or less it stays until it is ended by name.</summary>
        public SceneObject Lasting(float seconds)
        {
            if (seconds > 0) effect.RemoveAfter(seconds);
            return effect;
        }

        /// <summary>Binds all effects in and below the object to a unit.</summary>
        public void BindEffectsTo(LivingEntity? host)
        {
            var subscribers = new List<VFXSubscriber>();
            effect.GetInChildren(subscribers);
            foreach (var subscriber in subscribers) subscriber.Initialized(host);
        }

        /// <summary>Takes the colours of a side.</summary>
        public void TakeSide(Fraction side)
        {
            for (var i = 0; i < effect.Children.Count; i++)
                if (effect.Children[i].Get<EffectView>() is { } view) view.Side = TideholdNetworkManager.instance.SideOf(side);
        }
    }
}
