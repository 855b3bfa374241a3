/*
 * Looks by reflection for static state that peers of one process would share. Both tests work on
 * the same list of fields: one demands that they be readonly, the other that the collections in
 * them hold as many entries after a match as before.
 */
using System.Collections;
using System.Reflection;

namespace Tidehold.Matches.Tests;

/// <summary>Several peers live in one process, so what changes belongs to a peer and never to a static field.</summary>
public sealed class StaticsTests
{
    /// <summary>
    /// Constants can't change and thread-static fields aren't shared between threads, so both are
    /// left out.
    /// </summary>
    static readonly FieldInfo[] fields = [.. Directory.GetFiles(AppContext.BaseDirectory, "Tidehold.*.dll")
        .Where(file => !Path.GetFileName(file).Contains("Tests"))
        .SelectMany(file => Assembly.LoadFrom(file).GetTypes())
        .Where(type => !type.Name.Contains('<'))
        .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(field => !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute)))];

    [Fact]
    public void No_static_field_can_be_set_again()
    {
        // That one numbers types, for all peers alike.
        var settable = fields.Where(field => !field.IsInitOnly).Select(Name).Except(["Slots.count"]).ToArray();
        Assert.True(settable.Length == 0, $"Keep these in peer.State<T>(): {string.Join(", ", settable)}");
    }

    [Fact]
    public void No_static_table_grows_in_a_match()
    {
        var before = Sizes();
        // The lower bound keeps the test from passing because the search found nothing.
        Assert.InRange(before.Count, 5, 1000);

        using var match = TestMatch.Start();
        match.Kill(match.Blue, match.Red);
        match.Run(15);

        Assert.Equal(before, Sizes());
    }

    /// <summary>
    /// A field of an open generic type has no value to read, hence the first filter.
    /// </summary>
    static Dictionary<string, int> Sizes() => fields.Where(field => !field.DeclaringType!.ContainsGenericParameters)
        .Select(field => (Name: Name(field), Table: field.GetValue(null) as ICollection))
        .Where(field => field.Table != null)
        .ToDictionary(field => field.Name, field => field.Table!.Count);

    /// <summary>
    /// An auto-property's field &lt;Count&gt;k__BackingField in A.B.Slots becomes Slots.Count.
    /// </summary>
    static string Name(FieldInfo field) => $"{field.DeclaringType!.FullName!.Split('.')[^1]}.{field.Name.Split('>')[0].TrimStart('<')}";
}
