/*
 * Finds serializable types by reflection, so a new model, command or message in the SDK assembly
 * is tested without being listed here. One test writes, reads and writes again an instance of each
 * type, first as constructed and then with its value members zeroed, and compares the bytes. The
 * other compares the fields of every command with the members in its JSON contract. Both collect
 * their findings and fail once, with the full list.
 */
namespace Corvel.Model.Tests.Framework;

using System.Reflection;
using System.Text;
using Newtonsoft.Json.Serialization;
using JsonIgnore = Newtonsoft.Json.JsonIgnoreAttribute;

/// <summary>
/// Guards everything that is saved or sent against two ways of losing state: a member whose constructor value comes back
/// because zero is not written, and a list that the constructor fills and the data fills again.
/// </summary>
public sealed class RoundTripTests
{
    static readonly JsonSerializer s_serializer = new();
    static readonly ResolvableItemContractResolver s_contracts = new();

    [Fact]
    public void EverythingSavedOrSentComesBackAsItWas()
    {
        var changed = new List<string>();
        foreach (var type in SerializableTypes())
        {
            // SerializableTypes also admits types whose parameterless constructor is private,
            // hence nonPublic.
            var instance = Activator.CreateInstance(type, nonPublic: true)!;
            // This has to come before the zeroing, which changes the same instance in place.
            AddIfChanged(instance, "new", changed);
            SetValueMembersToZero(instance, []);
            AddIfChanged(instance, "zeroed", changed);
        }
        Assert.True(changed.Count == 0, string.Join("\n", changed));
    }

    /// <summary>The service runs the same command: whatever it needs and does not get makes another player there.</summary>
    [Fact]
    public void WhateverACommandHoldsIsSentOrMarkedToStayBehind()
    {
        var commands = SdkTypeResolver.Types.Where(type => type is { IsAbstract: false, IsInterface: false } && type.Assembly == typeof(Orlend.Sdk.ModelFramework.Model).Assembly
            && (type.IsAssignableTo(typeof(IModelCommand)) || type.IsAssignableTo(typeof(ISharedCommand))));
        // A backing field such as <Loaves>k__BackingField is looked up as Loaves, the name the
        // contract knows. Delegates are exempt. The set merges a base class field that several
        // commands inherit into one message.
        var lost = (from command in commands
                    let known = ((JsonObjectContract)s_contracts.ResolveContract(command)).Properties.Select(member => (member.DeclaringType, member.UnderlyingName)).ToHashSet()
                    from field in FieldsOf(command)
                    where !field.FieldType.IsAssignableTo(typeof(Delegate)) && !field.IsDefined(typeof(JsonIgnore))
                    let property = field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name
                    where !known.Contains((field.DeclaringType, property))
                    select $"{field.DeclaringType!.Name}.{property} does not travel. [JsonProperty] sends it, [JsonIgnore] says that only the device needs it.").ToHashSet();
        Assert.True(lost.Count == 0, string.Join("\n", lost));

        // Reflection does not return the private fields of base classes, so each level is asked
        // for its own and the recursion climbs until there is no base type.
        static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null ? []
            : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Concat(FieldsOf(type.BaseType));
    }

    /// <summary>Types that only their own constructor arguments can make are tested where they are used.</summary>
    static IEnumerable<Type> SerializableTypes() =>
        from type in SdkTypeResolver.Types
        where type.Assembly == typeof(Orlend.Sdk.ModelFramework.Model).Assembly
        where type is { IsAbstract: false, IsInterface: false, ContainsGenericParameters: false }
        where typeof(IModel).IsAssignableFrom(type) || typeof(IModelCommand).IsAssignableFrom(type)
            || typeof(SharedModel).IsAssignableFrom(type) || typeof(ISharedCommand).IsAssignableFrom(type)
            || typeof(ISharedMessage).IsAssignableFrom(type) || typeof(IBroxSerializable).IsAssignableFrom(type)
        where type.GetConstructor((BindingFlags)~0, []) is { IsStatic: false }
        select type;

    static void AddIfChanged(object instance, string state, List<string> changed)
    {
        // Comparing two writes needs no equality on the types. If a constructor sets 5 and the
        // member is now 0, the first write omits it, the reader's constructor brings back 5 and
        // the second write contains it.
        var written = s_serializer.SerializeWithType(instance);
        var again = s_serializer.SerializeWithType(s_serializer.DeserializeWithType(written)!);
        if (!written.AsSpan().SequenceEqual(again))
            changed.Add($"{instance.GetType()}, {state}: {Json(written)} came back as {Json(again)}");
    }

    static void SetValueMembersToZero(object instance, HashSet<object> visited)
    {
        // The visited set ends cycles between models. Lists and dictionaries have no object
        // contract, so their items keep their values.
        if (!visited.Add(instance) || s_contracts.ResolveContract(instance.GetType()) is not JsonObjectContract contract)
            return;
        foreach (var member in contract.Properties.Where(member => member is { Ignored: false, Readable: true, Writable: true }))
        {
            if (member.PropertyType!.IsValueType)
            {
                var zero = Activator.CreateInstance(member.PropertyType);
                // An enum that defines no member for zero keeps its value, as zero would be a
                // state it cannot have. A nullable member becomes null here.
                if (!member.PropertyType.IsEnum || Enum.IsDefined(member.PropertyType, zero!))
                    member.ValueProvider!.SetValue(instance, zero);
            }
            else if (member.ValueProvider!.GetValue(instance) is { } child and not string)
                SetValueMembersToZero(child, visited);
        }
    }

    static string Json(byte[] typedPayload) => Encoding.UTF8.GetString(s_serializer.ExtractPayload(typedPayload));
}
