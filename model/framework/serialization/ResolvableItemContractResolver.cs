namespace Orlend.Sdk.Serializers;

using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

/// <summary>Saves only what can be read back, and reports models and references when they have been read.</summary>
public sealed class ResolvableItemContractResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization)
    {
        var saved = base.CreateProperties(type, memberSerialization).Where(property => property.Writable && !IsReadOnlyField(type, property)).ToList();
        return [.. saved, .. saved.SelectMany(CreateOtherNames)];
    }

    protected override JsonContract CreateContract(Type objectType)
    {
        var contract = base.CreateContract(objectType);
        Capture<IModelRef>(contract, (context, item) => context.AddModelRef(item));
        Capture<IModel>(contract, (context, item) => context.AddModel(item));
        Capture<IContentRef>(contract, (context, item) => context.AddContentRef(item));
        Capture<ISharedModelRef>(contract, (context, item) => context.AddSharedModelRef(item));
        return contract;
    }

    /// <summary>They lead to the same member and are never written, since nothing can be read from them.</summary>
    static IEnumerable<JsonProperty> CreateOtherNames(JsonProperty property) =>
        from AlsoReadAsAttribute other in property.AttributeProvider?.GetAttributes(typeof(AlsoReadAsAttribute), inherit: false) ?? []
        select new JsonProperty
        {
            PropertyName = other.Name,
            PropertyType = property.PropertyType,
            DeclaringType = property.DeclaringType,
            ValueProvider = property.ValueProvider,
            Converter = property.Converter,
            Writable = true,
        };

    static void Capture<T>(JsonContract contract, Action<ResolvableItemContext, T> add)
    {
        if (!contract.UnderlyingType.IsAssignableTo(typeof(T))) return;
        contract.OnDeserializedCallbacks.Add((item, streaming) =>
        {
            if (item is T found && streaming.Context is ResolvableItemContext context) add(context, found);
        });
    }

    /// <summary>The library would write a marked read-only field, which no constructor could take back.</summary>
    static bool IsReadOnlyField(Type type, JsonProperty property) =>
        (property.DeclaringType ?? type).GetField(
            property.UnderlyingName ?? "", BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) is { IsInitOnly: true };
}
