namespace Orlend.Sdk.Serializers;

using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

/// <summary>Saves only what can be read back, and reports models and references when they have been read.</summary>
public sealed class ResolvableItemContractResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
        [.. base.CreateProperties(type, memberSerialization).Where(property => property.Writable && !IsReadOnlyField(type, property))];

    protected override JsonContract CreateContract(Type objectType)
    {
        var contract = base.CreateContract(objectType);
        Capture<IModelRef>(contract, (context, item) => context.AddModelRef(item));
        Capture<IModel>(contract, (context, item) => context.AddModel(item));
        Capture<IContentRef>(contract, (context, item) => context.AddContentRef(item));
        Capture<ISharedModelRef>(contract, (context, item) => context.AddSharedModelRef(item));
        return contract;
    }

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
