using System.Collections;
using System.Reflection;

namespace Tidehold.Matches.Tests;

/// <summary>Several peers live in one process, so what changes belongs to a peer and never to a static field.</summary>
public sealed class StaticsTests
{
    [Fact]
    public void Nothing_static_changes()
    {
        var assemblies = Directory.GetFiles(AppContext.BaseDirectory, "Tidehold.*.dll").Select(Assembly.LoadFrom).ToArray();
        Assert.InRange(assemblies.Length, 7, 20);

        var fields = assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.Name.Contains('<') && !type.Assembly.GetName().Name!.EndsWith("Tests"))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => !field.Name.Contains('<') && !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute)))
            .Where(field => !field.IsInitOnly || CanGrow(field.FieldType))
            .Select(field => $"{field.DeclaringType!.Name}.{field.Name}");

        // That one numbers types, for all peers alike.
        var changeable = fields.Except(["Slots.count"]).ToArray();
        Assert.True(changeable.Length == 0, $"Keep these in peer.State<T>(), or declare a table as IReadOnlyDictionary or an array: {string.Join(", ", changeable)}");
    }

    /// <summary>Arrays pass: tables of constants are written as such.</summary>
    static bool CanGrow(Type type) =>
        !type.IsArray && !type.Namespace!.Contains("Immutable") && !type.Namespace.Contains("Frozen")
        && (typeof(IList).IsAssignableFrom(type) || typeof(IDictionary).IsAssignableFrom(type)
            || type.GetInterfaces().Any(one => one.IsGenericType && one.GetGenericTypeDefinition() == typeof(ICollection<>)));
}
