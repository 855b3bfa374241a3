/*
 * Reads the compiled Game assembly by reflection and fails when a type in one room uses a type of
 * a room it must not know. Uses takes the types of a room, TypesUsedBy gathers what each refers to
 * in its base, interfaces, members and method bodies, and TypesOf and WithParts break that down
 * into single types. The second test is a control: it wants a use that is known to exist, since a
 * search that found nothing would let the first one pass.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Tidehold.Game.Tests;

/// <summary>What the rooms of Game may know of each other; see ARCHITECTURE.md.</summary>
public sealed class RoomTests
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// The key is a signed short, so codes of two bytes, which start with 0xFE, have negative keys.
    /// The lookup in MembersUsedBy casts in the same way to match them.
    /// </summary>
    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    [Theory]
    [InlineData("Simulation", "Ui")]
    [InlineData("Simulation", "Backend")]
    [InlineData("Catalogue", "Ui")]
    public void A_room_does_not_know_another(string room, string other) => Assert.Empty(Uses(room, other));

    [Fact]
    public void The_search_sees_into_method_bodies() => Assert.Contains("UnitEffects uses AssetManager", Uses("Net", "Backend"));

    static IEnumerable<string> Uses(string room, string other) =>
        from type in typeof(GameData).Assembly.GetTypes()
        where IsIn(type, room)
        from used in TypesUsedBy(type).SelectMany(WithParts).Distinct()
        where IsIn(used, other)
        select $"{type.Name} uses {used.Name}";

    /// <summary>The backend's web and chat clients have a namespace of their own.</summary>
    static bool IsIn(Type type, string room) =>
        $"{type.Namespace}.".StartsWith($"Tidehold.Game.{room}.") || room == "Backend" && type.Namespace == typeof(API.Service).Namespace;

    /// <summary>
    /// Takes a type apart until nothing is left: a List&lt;Foo[]&gt; gives the list, then Foo[],
    /// then Foo. Null gives nothing, which also ends the recursion at a type without an element
    /// type.
    /// </summary>
    static IEnumerable<Type> WithParts(Type? type) =>
        type == null ? [] : [type, .. WithParts(type.GetElementType()), .. type.GenericTypeArguments.SelectMany(WithParts)];

    static IEnumerable<Type?> TypesUsedBy(Type type)
    {
        MethodBase[] methods = [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];
        MemberInfo[] members = [.. type.GetFields(Declared), .. methods, .. methods.SelectMany(MembersUsedBy)];
        return [type.BaseType, .. type.GetInterfaces(), .. members.SelectMany(TypesOf)];
    }

    /// <summary>
    /// A Type is itself a member: it comes from instructions that name one directly, such as a cast
    /// or typeof.
    /// </summary>
    static IEnumerable<Type?> TypesOf(MemberInfo member) => member switch
    {
        Type type => [type],
        FieldInfo field => [field.DeclaringType, field.FieldType],
        MethodInfo method => [method.DeclaringType, method.ReturnType, .. method.GetGenericArguments(), .. method.GetParameters().Select(one => one.ParameterType)],
        _ => [member.DeclaringType],
    };

    static IEnumerable<MemberInfo> MembersUsedBy(MethodBase method)
    {
        // Abstract methods have no body and yield nothing.
        var il = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < il.Length;)
        {
            // A first byte of 0xFE means that the code goes on in the next byte.
            var code = Codes[il[at] == 0xFE ? (short)(0xFE00 | il[at + 1]) : il[at]];
            at += code.Size;
            // These four kinds of operand hold a metadata token. Inside generic code a token can
            // stand for a type parameter, so the generic arguments are needed to resolve it; a
            // constructor has none of its own.
            if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
                yield return method.Module.ResolveMember(
                    BitConverter.ToInt32(il, at), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;
            // Each operand must be skipped by its exact length, or its bytes would be taken for
            // the next code. A switch has a count and then four bytes for each target, so three
            // targets take 4 + 12 = 16.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
                _ => 4,
            };
        }
    }
}
