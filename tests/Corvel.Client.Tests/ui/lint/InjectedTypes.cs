/*
 * Finds out which component types get their services, by reading the IL of the methods in the
 * game's and the developer tools' assemblies. ReadMembers lists the fields and methods that a body
 * uses; if Inject or an ObjectPool is among them, TypesOf turns the whole list into types for
 * s_all. This is a broad net: a type counts if it is merely used in such a method, even if it is
 * not what is injected. BoundNames combines AsksForServices and Has to find parts that are
 * forgotten.
 */
namespace Corvel.Client.Tests.UI.Lint;

using System.Reflection;
using System.Reflection.Emit;

/// <summary>
/// What the game fills with services, as its compiled code has it: whatever a method takes in hand that calls
/// <see cref="IocContainer.Inject"/>, or makes a pool that does.
/// </summary>
static class InjectedTypes
{
    /// <summary>
    /// DeclaredOnly leaves out inherited members, which is why AsksForServices climbs through the
    /// base types itself.
    /// </summary>
    const BindingFlags Everything = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> s_codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>
    /// Reading two assemblies is slow, so it is done once, at the first question. Object is left
    /// out because every type is assignable to it, and Has would then always say yes.
    /// </summary>
    static readonly Lazy<HashSet<Type>> s_all = new(() =>
    [
        .. from type in typeof(DataContext).Assembly.GetTypes().Concat(typeof(DeveloperTools).Assembly.GetTypes())
           from method in type.GetMembers(Everything).OfType<MethodBase>()
           let used = ReadMembers(method).ToList()
           where used.Exists(member => member.Name == nameof(IocContainer.Inject) || member.DeclaringType?.Name == "ObjectPool`1")
           from found in used.SelectMany(TypesOf)
           where found != typeof(object)
           select found,
    ]);

    public static bool AsksForServices(Type? type) =>
        type is not null && (type.GetMembers(Everything).Any(member => member.IsDefined(typeof(InjectAttribute))) || AsksForServices(type.BaseType));

    /// <summary>
    /// A type also counts when a base class or interface of it was found.
    /// </summary>
    public static bool Has(Type type) => s_all.Value.Any(type.IsAssignableTo);

    /// <summary>The fields and methods that a method uses.</summary>
    static IEnumerable<MemberInfo> ReadMembers(MethodBase method)
    {
        // Abstract and external methods have no body to read.
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } bytes) yield break;
        for (var at = 0; at < bytes.Length;)
        {
            // The byte 0xfe opens a two-byte instruction: fe 01 is looked up as 0xfe01. Other
            // instructions are one byte long.
            var code = s_codes[bytes[at] == 0xfe ? (short)(0xfe00 | bytes[at + 1]) : bytes[at]];
            at += code.Size;
            if (code.OperandType is OperandType.InlineField or OperandType.InlineMethod)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(bytes, at), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : [])!;
            // Each operand must be skipped by its exact size, or the bytes after it are misread as
            // instructions. A switch holds a count and then 4 bytes per target, so three targets
            // take 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
        }
    }

    /// <summary>
    /// A field gives its type, a method its return type, a constructor the type it builds. Arrays
    /// give their element type and generics also their arguments, so a List of Door gives Door too.
    /// </summary>
    static IEnumerable<Type> TypesOf(MemberInfo member)
    {
        var type = member switch { FieldInfo field => field.FieldType, MethodInfo method => method.ReturnType, _ => member.DeclaringType! };
        return type.GetGenericArguments().Append(type.IsArray ? type.GetElementType()! : type);
    }
}
