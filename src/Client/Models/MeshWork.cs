namespace Tidehold.Client.Models;

/// <summary>Builds meshes beside the game, on all cores but one: web requests need a free thread of the same pool.</summary>
static class MeshWork
{
    static readonly TaskScheduler builders =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler;

    /// <summary>For parallel loops inside the work. They use the scheduler that runs it, and so leave a core free too.</summary>
    public static ParallelOptions Loop { get; } = new() { TaskScheduler = null };

    public static Task<T> Run<T>(Func<T> build) => Task.Factory.StartNew(build, CancellationToken.None, TaskCreationOptions.None, builders);
}
