/*
 * Turns an event into JSON, leaving out nulls and writing enums by name. A contract resolver sorts
 * the properties, first by how deep their class lies in the chain of inheritance, then by their
 * place within it.
 */
namespace Corvel.Lumora;

using System.Reflection;
using global::Lumora.Games.Performance.Telemetry;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;

/// <summary>An event whose JSON has its members in the order in which they are written, those of its own class first.</summary>
public abstract class InGameSerializer(string name) : InGameEvent(name)
{
    static readonly JsonSerializerSettings Settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore, Converters = { new StringEnumConverter() }, ContractResolver = new InWrittenOrder(),
    };

    public override string ToJson() => JsonConvert.SerializeObject(this, Settings);

    sealed class InWrittenOrder : DefaultContractResolver
    {
        protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
            [.. base.CreateProperties(type, memberSerialization).OrderByDescending(property => Depth(property.DeclaringType)).ThenBy(property => Place(property))];

        /// <summary>
        /// Null counts 0, object 1 and a class right below it 2, so the descending sort puts the
        /// most derived class first.
        /// </summary>
        static int Depth(Type? type) => type is null ? 0 : 1 + Depth(type.BaseType);

        /// <summary>
        /// Metadata tokens follow the order of declaration within a class. A member that is no
        /// public instance property gets 0 and so comes first.
        /// </summary>
        static int Place(JsonProperty property) => property.DeclaringType!.GetProperty(property.UnderlyingName!, BindingFlags.Public | BindingFlags.Instance)?.MetadataToken ?? 0;
    }
}
