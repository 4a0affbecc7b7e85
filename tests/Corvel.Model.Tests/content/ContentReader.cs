namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;
using Orlend.Sdk.Serializers;

/// <summary>Reads records as the game reads its documents. Apostrophes may stand for quotes.</summary>
static class ContentReader
{
    static readonly JsonSerializerSettings s_settings = new()
    {
        ContractResolver = new ResolvableItemContractResolver(),
        DefaultValueHandling = DefaultValueHandling.Ignore,
        Converters = [.. GameContentDefinitionProvider.ContentContainerConverters.Values.SelectMany(converters => converters)],
    };

    public static T Read<T>(string json) => (T)Read(typeof(T), json);

    public static object Read(Type type, string json) => JsonConvert.DeserializeObject(json, type, s_settings)!;
}
