namespace Tidehold.Game.Net;

/// <summary>Effects that the calls of a hero's controller put on it.</summary>
static class HeroEffects
{
    extension(HeroBase hero)
    {
        /// <summary>Whether the hero wears an effect of which it may have but one.</summary>
        public bool WearsSingle(string name) => hero.vfxSubscribed.Exists(effect => IsSingle(effect, name));

        /// <summary>Before an effect starts of which the hero may have but one: a timed one gives way. False when a lasting one stays.</summary>
        public bool MakeRoomFor(string name)
        {
            foreach (var effect in hero.vfxSubscribed)
                if (IsSingle(effect, name) && effect.Object.HasLifetime) effect.Object.Remove();
            return !hero.WearsSingle(name);
        }

        /// <summary>One at each place of a kind on the hero's model.</summary>
        public void WearAt<T>(string path) where T : Anchor
        {
            var places = new List<T>();
            hero.Object.GetInChildren(places);
            foreach (var place in places) UnitEffects.Show(path, place.Object, hero);
        }

        /// <summary>Gives the hero's model one of the <see cref="ModelMarks"/> for some seconds.</summary>
        public IEnumerator<Wait> MarkFor(string mark, float seconds)
        {
            hero.netController?.Mark(mark, isOn: true);
            yield return Wait.Seconds(seconds);
            hero.netController?.Mark(mark, isOn: false);
        }
    }

    static bool IsSingle(VFXSubscriber effect, string name) =>
        effect.IsLive() && effect.vfxType == VFXSubscriber.VfxType.SingleVfx && effect.Object.Name.Contains(name);
}
