/*
 * Finds methods marked Command, Rpc or Target and classes marked NetCodecs, and adds generated
 * source for them to the compilation. DeclarationReader turns the symbols into records, Initialize
 * joins these with the assembly name, and Write checks the calls, groups them by class and has
 * CallWriter produce the text. The records compare by value, so a run in which they all stay equal
 * needn't generate again.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;

namespace Tidehold.Engine.Calls;

/// <summary>
/// Writes, for every method declared as a remote call, the operation that sends it, its reader and its key, and a registry
/// of all calls of the assembly.
/// </summary>
[Generator]
public sealed class CallGenerator : IIncrementalGenerator
{
    const string Net = "Tidehold.Engine.Net.";

    static readonly DiagnosticDescriptor WrongMethod = new("CALL001", "Not a remote call",
        "'{0}' can't be a remote call: {1}", "RemoteCalls", DiagnosticSeverity.Error, isEnabledByDefault: true);

    static readonly DiagnosticDescriptor WrongType = new("CALL002", "Parameter can't be sent",
        "'{0}' can't be sent in a remote call. Use a kind that NetWriter writes, or write and read it in a class marked [NetCodecs].",
        "RemoteCalls", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Combine nests pairs: Commands are in Left.Left, Rpcs in Left.Right and Targets in Right.
        // A further kind would shift these paths.
        var calls = Find(context, "Command").Combine(Find(context, "Rpc")).Combine(Find(context, "Target"))
            .Select(static (all, _) => new EquatableList<Declaration>(all.Left.Left.Concat(all.Left.Right).Concat(all.Right)));
        var codecs = context.SyntaxProvider
            .ForAttributeWithMetadataName(Net + "NetCodecsAttribute", static (_, _) => true, static (found, _) => DeclarationReader.ReadCodecs(found))
            .Collect().Select(static (all, _) => new EquatableList<CodecClass>(all));
        var assembly = context.CompilationProvider.Select(static (compilation, _) => compilation.AssemblyName ?? "Program");

        context.RegisterSourceOutput(calls.Combine(codecs).Combine(assembly),
            static (output, all) => Write(output, all.Left.Left, all.Left.Right, all.Right));
    }

    static IncrementalValueProvider<ImmutableArray<Declaration>> Find(IncrementalGeneratorInitializationContext context, string kind) =>
        context.SyntaxProvider
            .ForAttributeWithMetadataName($"{Net}{kind}Attribute", static (_, _) => true, (found, _) => DeclarationReader.ReadCall(found, kind))
            .Collect();

    static void Write(SourceProductionContext output, EquatableList<Declaration> calls, EquatableList<CodecClass> codecClasses, string assembly)
    {
        // Maps a type without its nullability to its reader. A type that a codec class only writes
        // stays out, so it can't serve as a parameter unless DeclarationReader knows a reader for
        // it. When two classes read the same type, the later one replaces the earlier.
        var codecs = new Dictionary<string, CodecUse>();
        foreach (var type in codecClasses)
            foreach (var codec in type.Codecs)
                if (codec.Reader != null) codecs[codec.Type] = new CodecUse(type.Name, codec.Reader);

        // IsValid reports errors while it filters, so ToArray must run the query just once;
        // enumerating it again would repeat the diagnostics.
        var classes = calls.Where(call => IsValid(output, call, codecs))
            .GroupBy(call => call.Class).OrderBy(type => type.Key.Name, StringComparer.Ordinal).ToArray();
        // Hint names must be unique within a generator, hence the namespace in front of the class
        // name.
        foreach (var type in classes)
            output.AddSource($"{type.Key.Namespace}.{type.Key.Name}.g.cs", CallWriter.WriteClass(type.Key, [.. type], codecs));
        if (classes.Length > 0)
            output.AddSource("RemoteCalls.g.cs", CallWriter.WriteRegistry(assembly, classes.Select(type => type.Key)));
    }

    static bool IsValid(SourceProductionContext output, Declaration call, Dictionary<string, CodecUse> codecs)
    {
        // A declaration with a fault gets this one error and its parameters aren't examined.
        if (call.Fault != null)
        {
            output.ReportDiagnostic(Diagnostic.Create(WrongMethod, call.Location.ToLocation(), call.Method, call.Fault));
            return false;
        }
        // A parameter passes if it has a built-in read expression or a codec. The others are all
        // reported, not just the first.
        var unknown = call.Parameters.Where(parameter => parameter.Read == null && !codecs.ContainsKey(parameter.PlainType)).ToArray();
        foreach (var parameter in unknown)
            output.ReportDiagnostic(Diagnostic.Create(WrongType, parameter.Location.ToLocation(), parameter.Type));
        return unknown.Length == 0;
    }
}
