using Tidehold.Engine.Views;

namespace Tidehold.Game.Net;

/// <summary>Client: a structure of the scene that looks blue to its own side and red to the other.</summary>
public sealed class FractionStructureManager : Component
{
    /// <summary>Told when the local player has learned his side.</summary>
    public static Callbacks onChangeFraction => Peer.Current.State<Followers>().OnChange;

    /// <summary>The side that the structure belongs to.</summary>
    public Fraction f;

    /// <summary>Gives a structure its look, in the colour of its side.</summary>
    public static void Dress(SceneObject structure, string model, Fraction side)
    {
        structure.Add(new ModelView { Model = model });
        structure.Add(new FractionStructureManager { f = side });
    }

    public void ChangeTexture() => Object.Get<ModelView>()?.Side = TideholdNetworkManager.instance.SideOf(f);

    protected override void OnCreated()
    {
        Listen(onChangeFraction, ChangeTexture);
        ChangeTexture();
    }

    sealed class Followers
    {
        public readonly Callbacks OnChange = new();
    }
}
