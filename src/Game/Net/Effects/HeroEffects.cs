namespace Tidehold.Game.Net;

/// <summary>Effects that the calls of a hero's controller put on it.</summary>
static class HeroEffects
{
    extension(HeroBase hero)
    {
        /// <summary>Whether the hero wears an effect of which it may have but one.</summary>
        public bool WearsSingle(string name) => hero.vfxSubscribed.Exists(effect =>
            effect.IsLive() && effect.vfxType == VFXSubscriber.VfxType.SingleVfx && effect.Object.Name.Contains(name));

        /// <summary>Before an effect starts of which the hero may have but one: a timed one gives way. False when a lasting one stays.</summary>
        public bool MakeRoomFor(string name)
        {
            foreach (var effect in hero.vfxSubscribed)
                if (effect is { vfxType: VFXSubscriber.VfxType.SingleVfx, Object.HasLifetime: true } && effect.Object.Name.Contains(name)) effect.Object.Remove();
            return !hero.WearsSingle(name);
        }

        /// <summary>An effect that moves with the hero, for some seconds or, for 0, until it is ended by name.</summary>
        public SceneObject? Wear(string path, float seconds = 0) => Last(UnitEffects.Show(path, hero.Object, hero), seconds);

        /// <summary>One at each place of a kind on the hero's model.</summary>
        public void WearAt<T>(string path) where T : Anchor
        {
            var places = new List<T>();
            hero.Object.GetInChildren(places);
            foreach (var place in places) UnitEffects.Show(path, place.Object, hero);
        }

        /// <summary>An effect of the hero's that stays where it is put; none once its seconds are over.</summary>
        public SceneObject? Leave(string path, Vector3 at, float seconds)
        {
            if (seconds <= 0 || UnitEffects.Show(path, null, hero) is not { } effect) return null;
            effect.PlaceAt(at);
            return Last(effect, seconds);
        }

        /// <summary>Sets a material parameter of the hero, as "_isFrosting", for some seconds.</summary>
        public IEnumerator<Wait> Look(string trait, float seconds)
        {
            hero.Mark(trait, 1);
            yield return Wait.Seconds(seconds);
            hero.Mark(trait, 0);
        }

        public void Mark(string trait, float value)
        {
            foreach (var view in hero.netController?.sks ?? []) view.Mark(trait, value);
        }
    }

    static SceneObject? Last(SceneObject? effect, float seconds)
    {
        if (seconds > 0) effect?.RemoveAfter(seconds);
        return effect;
    }
}
