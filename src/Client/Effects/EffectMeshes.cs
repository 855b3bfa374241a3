/*
 * Collects the meshes that effects show and draws them swarm by swarm. Swarms are kept by mesh
 * name without the folder, and one name can have several, because a swarm may refuse a colour and
 * another is then made for it. Preload fills the table and belongs before the first Add; after
 * that, Add queues and Draw paints.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World;
using Tidehold.Client.World.Figures;
using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>The meshes of effects, batched.</summary>
sealed class EffectMeshes(ModelLibrary models, WorldPainter world) : IDisposable
{
    const string Folder = $"{EffectCatalogue.Folder}/meshes/";

    readonly Dictionary<string, List<MeshSwarm>> swarms = [];

    /// <summary>Uploads every mesh once, so that its first use doesn't stall a fight.</summary>
    public void Preload()
    {
        foreach (var model in models.All.Where(model => model.Name.StartsWith(Folder)))
            swarms[model.Name[Folder.Length..]] = [new MeshSwarm(models.Mesh(model, Detail.Whole))];
    }

    public void Add(string mesh, in Matrix4x4 place, Vector3 colour)
    {
        if (!swarms.TryGetValue(mesh, out var same)) swarms[mesh] = same = [];
        foreach (var swarm in CollectionsMarshal.AsSpan(same))
            if (swarm.Takes(colour))
            {
                swarm.Add(place, colour);
                return;
            }
        // A mesh that the library lacks is skipped without an error; its empty list stays, and the
        // next Add searches again.
        if (models.Find(Folder + mesh) is not { } model) return;
        var more = new MeshSwarm(models.Mesh(model, Detail.Whole));
        same.Add(more);
        more.Add(place, colour);
    }

    /// <summary>Draws what was added since the last time.</summary>
    public void Draw(FrameView view, DrawCount count)
    {
        FigurePainter? painter = null;
        foreach (var (_, same) in swarms)
            foreach (var swarm in same)
            {
                if (swarm.IsEmpty) continue;
                // The painter is begun at the first swarm that holds something and then shared, so
                // nothing is begun when no mesh was added.
                swarm.Draw(painter ??= world.BeginFigures(view), view, count);
            }
        // Whatever is drawn next finds culling off.
        if (painter != null) Rlgl.DisableBackfaceCulling();
    }

    public void Dispose()
    {
        foreach (var (_, same) in swarms)
            foreach (var swarm in same) swarm.Dispose();
    }
}
