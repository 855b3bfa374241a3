/*
 * Turns a model file into a GameModel, or into null if it can't be read or has any mistake. Read
 * builds the skeleton and the paints first, because the checks of parts, anchors and poses look
 * names up in them. Mistakes are collected under the path of their key instead of stopping at the
 * first, so a designer sees them together.
 */
using Tidehold.Client.Models.Shapes;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Models;

/// <summary>Reads model files and checks every name that they refer to.</summary>
sealed class ModelReader(ContentFolder content, Paints shared)
{
    public GameModel? Read(string file, string name)
    {
        if (content.Read<ModelFile>(file) is not { } read) return null;
        // Errors of earlier files are already in the list, so only growth from here on counts
        // against this model.
        var before = content.Errors.Count;
        void Report(string key, string text) => content.Report(file, key, text);

        var skeleton = new Skeleton(read.Joints, Report);
        // With returns a new set, so a model's own ramps don't leak into the shared ones.
        var paints = shared.With(read.Paints, (paint, text) => Report($"paints.{paint}", text));
        for (var i = 0; i < read.Parts.Count; i++) Check(read.Parts[i], skeleton, paints, (key, text) => Report($"parts[{i}].{key}", text));
        foreach (var (anchor, place) in read.Anchors)
            if (skeleton.Find(place.On) < 0) Report($"anchors.{anchor}.on", $"there is no joint '{place.On}'");
        foreach (var (action, pose) in read.Poses) Check(pose, skeleton, (key, text) => Report($"poses.{action}.{key}", text));
        return content.Errors.Count > before ? null : new GameModel(name, read, skeleton, paints);
    }

    static void Check(Part part, Skeleton skeleton, Paints paints, Action<string, string> report)
    {
        foreach (var joint in part.Chain)
            if (skeleton.Find(joint) < 0) report("joint", $"there is no joint '{joint}'");
        foreach (var paint in (ReadOnlySpan<string?>)[part.Paint, part.Top?.Paint])
            if (paint != null && !paints.Has(paint)) report("paint", $"there is no paint '{paint}'");
    }

    /// <summary>
    /// Pose and PoseTrack index by these joints and numbers without checking again, so what passes
    /// here must fit them: a joint that isn't found would become a negative array index.
    /// </summary>
    static void Check(PoseFile pose, Skeleton skeleton, Action<string, string> report)
    {
        if (pose.Keys.Count == 0) report("keys", "an action needs at least one");
        foreach (var joint in pose.Spin.Keys)
            if (skeleton.Find(joint) < 0) report($"spin.{joint}", "there is no such joint");
        for (var i = 0; i < pose.Keys.Count; i++)
            foreach (var (joint, numbers) in pose.Keys[i].Joints)
            {
                if (skeleton.Find(joint) < 0) report($"keys[{i}].joints.{joint}", "there is no such joint");
                if (numbers.Length is not (3 or 6 or 7)) report($"keys[{i}].joints.{joint}", "write pitch, yaw and roll, then x, y and z if it moves, then its scale if that changes");
            }
    }
}
