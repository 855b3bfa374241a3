/*
 * Translates Roslyn symbols into the plain records that CallGenerator caches and CallWriter
 * consumes. ReadCall describes a marked method, with ReadParameter for its parameters and FaultOf
 * for the reason it can't be a call; ReadCodecs lists what a codec class writes and reads. Types
 * are matched between the two by their text in CSharpName format, so both sides must keep using
 * that format. KeyName makes a separate spelling that is used in keys.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Tidehold.Engine.Calls;

/// <summary>Reads the declarations out of the compiler's view of the source.</summary>
static class DeclarationReader
{
    const string Net = "Tidehold.Engine.Net";

    static readonly SymbolDisplayFormat CSharpName = SymbolDisplayFormat.FullyQualifiedFormat
        .WithMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.UseSpecialTypes | SymbolDisplayMiscellaneousOptions.EscapeKeywordIdentifiers);

    static readonly SymbolDisplayFormat CSharpNullableName =
        CSharpName.AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static Declaration ReadCall(GeneratorAttributeSyntaxContext context, string kind)
    {
        var method = (IMethodSymbol)context.TargetSymbol;
        var type = method.ContainingType;
        // RequiresAuthority counts as true for a Command unless the attribute says false, and is
        // false for other kinds; IsKept must be set to true explicitly.
        return new Declaration(
            kind, method.Name,
            method.IsOverride ? "override " : method.IsVirtual ? "virtual " : "",
            kind == "Command" && Setting(context, "RequiresAuthority") is not false,
            Setting(context, "IsKept") is true,
            new DeclaringClass(type.ContainingNamespace.ToDisplayString(), type.Name, KeyName(type)),
            new EquatableList<Parameter>(method.Parameters.Select(ReadParameter)),
            SourceLocation.Of(method), FaultOf(method));
    }

    public static CodecClass ReadCodecs(GeneratorAttributeSyntaxContext context)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var methods = type.GetMembers().OfType<IMethodSymbol>().Where(method => method.IsStatic).ToArray();
        // Any static method whose one parameter is a NetReader counts as the reader of its return
        // type, whatever its name. Grouping comes first because ToDictionary throws on a repeated
        // key; of several readers for a type the first is used.
        var readers = methods.Where(method => method.Parameters.Length == 1 && method.Parameters[0].Type.Name == "NetReader")
            .GroupBy(method => method.ReturnType.ToDisplayString(CSharpName))
            .ToDictionary(same => same.Key, same => same.First().Name);
        // Only types with a two-parameter Write become codecs, so a reader without a matching
        // Write is dropped.
        var codecs = methods.Where(method => method.Name == "Write" && method.Parameters.Length == 2)
            .Select(method => method.Parameters[1].Type.ToDisplayString(CSharpName))
            .Select(name => new Codec(name, readers.TryGetValue(name, out var reader) ? reader : null));
        return new CodecClass(type.ToDisplayString(CSharpName), new EquatableList<Codec>(codecs));
    }

    /// <summary>
    /// An argument that the attribute doesn't set gives null, since FirstOrDefault then returns an
    /// empty pair. Callers choose the default by how they test the result.
    /// </summary>
    static object? Setting(GeneratorAttributeSyntaxContext context, string name) =>
        context.Attributes[0].NamedArguments.FirstOrDefault(argument => argument.Key == name).Value.Value;

    static Parameter ReadParameter(IParameterSymbol parameter)
    {
        var type = parameter.Type;
        return new Parameter(
            SyntaxFacts.GetKeywordKind(parameter.Name) == SyntaxKind.None ? parameter.Name : "@" + parameter.Name,
            type.ToDisplayString(CSharpNullableName), type.ToDisplayString(CSharpName), KeyName(type), ReaderOf(type),
            type.TypeKind == TypeKind.Enum,
            type.IsReferenceType && type.NullableAnnotation != NullableAnnotation.Annotated,
            SourceLocation.Of(parameter),
            new KeptMarks(Mark("Key") != null, Mark("Lifetime") != null, Mark("Countdown")?.ConstructorArguments.FirstOrDefault().Value as float? ?? 0));

        AttributeData? Mark(string name) =>
            parameter.GetAttributes().FirstOrDefault(attribute => attribute.AttributeClass?.ToDisplayString() == $"{Net}.{name}Attribute");
    }

    /// <summary>
    /// Returns the first fault found, or null for a usable method.
    /// </summary>
    static string? FaultOf(IMethodSymbol method)
    {
        var type = method.ContainingType;
        if (!IsNetComponent(type)) return $"its class must be a {Net}.NetComponent";
        // DeclaringClass holds just a namespace and a simple name, which can't express an outer
        // class or type parameters.
        if (type.ContainingType != null || type.IsGenericType) return "its class must be neither nested nor generic";
        // An async void method also returns nothing, so IsAsync needs its own test.
        if (!method.ReturnsVoid || method.IsStatic || method.IsGenericMethod || method.IsAsync)
            return "it must be a plain method that returns nothing";
        return method.Parameters.Any(parameter => parameter.RefKind != RefKind.None)
            ? "its parameters must be passed by value"
            : null;
    }

    /// <summary>
    /// CSharpName leaves out reference nullability, so string and string? share a reader. A
    /// nullable value type such as int? matches no case and gives null, which makes a codec
    /// necessary.
    /// </summary>
    static string? ReaderOf(ITypeSymbol type) => type.ToDisplayString(CSharpName) switch
    {
        "int" => "reader.ReadInt32()",
        "uint" => "reader.ReadUInt32()",
        "float" => "reader.ReadSingle()",
        "bool" => "reader.ReadBoolean()",
        "byte" => "reader.ReadByte()",
        "string" => "reader.ReadString()",
        "string[]" => "reader.ReadStringArray()",
        "global::System.Collections.Generic.List<string>" => "reader.ReadStringList()",
        "global::System.Numerics.Vector3" => "reader.ReadVector3()",
        "global::System.Numerics.Quaternion" => "reader.ReadQuaternion()",
        "global::Tidehold.Engine.SceneObject" => "reader.ReadObject()",
        var name when type.TypeKind == TypeKind.Enum => $"({name})reader.ReadInt32()",
        var name when IsNetComponent(type) => $"reader.ReadComponent<{name}>()",
        _ => null,
    };

    /// <summary>
    /// The walk starts at the type itself, so NetComponent counts as well as its descendants.
    /// </summary>
    static bool IsNetComponent(ITypeSymbol type)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.Name == "NetComponent" && at.ContainingNamespace.ToDisplayString() == Net) return true;
        return false;
    }

    /// <summary>
    /// Types of the game go by their bare names, so that moving a file to another folder changes no key; all others by
    /// their full names.
    /// </summary>
    static string KeyName(ITypeSymbol type)
    {
        // Arrays come first because an array symbol has no containing namespace for the code below
        // to read. string[] becomes System.String[].
        if (type is IArrayTypeSymbol array) return KeyName(array.ElementType) + "[]";
        var name = type.ContainingType == null ? type.Name : KeyName(type.ContainingType) + "/" + type.Name;
        var space = type.ContainingNamespace.ToDisplayString();
        // A nested type gets its namespace through the recursion on its outer type, so adding it
        // here would repeat it.
        if (type.ContainingType == null && IsForeign(space)) name = space + "." + name;
        if (type is not INamedTypeSymbol { TypeArguments.Length: > 0 } generic) return name;
        // List<string> becomes System.Collections.Generic.List`1<System.String>.
        return $"{name}`{generic.TypeArguments.Length}<{string.Join(",", generic.TypeArguments.Select(KeyName))}>";
    }

    /// <summary>
    /// The dot in "System." keeps a namespace such as Systems from matching.
    /// </summary>
    static bool IsForeign(string space) =>
        space == "System" || space.StartsWith("System.") || space is "Tidehold.Engine" or Net;
}
