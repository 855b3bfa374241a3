/*
 * Checks the client's store of ready-made objects, from which copies of spawned units are taken.
 * Two tests use a client arena and call the pool directly; the last one joins a server and a
 * client on a stage, so that spawning and removal reach the pool through replication. Start builds
 * a pooler and plays long enough for its pools to fill.
 */
using Tidehold.Engine.Net;
using Tidehold.Game.Tests.Net.Replication;

namespace Tidehold.Game.Tests.Simulation.Entities;

public sealed class ObjectPoolerTests
{
    [Fact]
    public void A_pool_gives_what_waits_and_makes_more_when_it_is_empty()
    {
        using var client = new Arena(isClient: true);
        var template = client.Known(new Template("crowd", made => made.Add<NetObject>()));
        var pool = Start(client, new PoolingData(template.Name, 2));
        Assert.Equal(2, pool.objectCount);

        // Three are asked of a pool of two, so the third has to be made on demand. All must be
        // distinct and still inactive.
        var taken = client.Run(() => Enumerable.Range(0, 3).Select(_ => pool.GetGameObjFromPool(0)).ToArray());
        Assert.All(taken, copy => Assert.False(copy.IsActive));
        Assert.Equal((3, 0), (taken.Distinct().Count(), pool.objectCount));

        client.Run(() => pool.ReturnGameObjToPool(taken[0], 0));
        Assert.Equal((true, 1), (taken[0].IsRemoved, pool.objectCount));
        // A returned object is removed, not reused: the count goes up to 1 because a new one takes
        // its place, and that is what the next request gets.
        Assert.DoesNotContain(client.Run(() => pool.GetGameObjFromPool(0)), taken);
    }

    [Fact]
    public void An_unknown_template_is_reported_and_costs_the_others_nothing()
    {
        using var client = new Arena(isClient: true);
        var template = client.Known(new Template("crowd", made => made.Add<NetObject>()));
        // Neither the empty name nor the unknown one adds anything. The 5 objects come from the
        // last entry, which names no count and so shows the default.
        var pool = Start(client, new PoolingData(""), new PoolingData("ghost"), new PoolingData(template.Name));

        Assert.Equal(5, pool.objectCount);
        client.ExpectError("Target path is empty!");
    }

    [Fact]
    public void A_copy_from_the_pool_is_as_true_as_any_other()
    {
        using var stage = new Stage();
        stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red);
        var pool = stage.Blue.Run(() => stage.Blue.Scenes.Loaded[0].Create("pooler", made => made.Add(
            new ObjectPooler { pooledGameObj = [new PoolingData("MinionMelee", 1)] })).Get<ObjectPooler>()!);
        stage.Frames(3);
        // Remembers the object next in line before the spawn, to prove below that the minion's
        // copy is this very object.
        var ready = pool.poolingGameObjDictionary.Values.Single().Peek();

        var minion = stage.Spawn<LivingEntity>("MinionMelee", Fraction.Red, new Vector3(3, 0, 4));
        // Changes health after the spawn, so the pooled object must take over live values and not
        // just look like its template.
        stage.Server.Run(() => minion.Health -= 100);
        stage.Frames(3);
        var copy = Stage.Copy(stage.Blue, minion);
        Assert.Same(ready, copy.Object);
        Assert.Equal((minion.Health, Fraction.Red, minion.Object.Position), (copy.Health, copy.fraction, copy.Object.Position));

        stage.Server.Run(minion.Object.Remove);
        stage.Frames(2);
        // Removal on the server destroys the client's copy, and the pool is filled up to 1 again.
        Assert.Equal((true, 1), (copy.IsRemoved, pool.objectCount));
    }

    static ObjectPooler Start(Arena client, params PoolingData[] pools)
    {
        var made = client.Create("pooler", made => made.Add(new ObjectPooler { pooledGameObj = [.. pools] }));
        client.Play(0.3);
        return made.Get<ObjectPooler>()!;
    }
}
