/*
 * Turns JSON text into content records for the other tests, using one shared serializer that
 * combines the contract resolver with the converters of every container type listed in
 * GameContentDefinitionProvider.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;
using JsonSerializer = Newtonsoft.Json.JsonSerializer;

/// <summary>Reads records as the game reads its documents. Apostrophes may stand for quotes.</summary>
static class ContentReader
{
    static readonly JsonSerializer s_serializer = JsonSerializer.Create(new()
    {
        ContractResolver = new ResolvableItemContractResolver(),
        DefaultValueHandling = DefaultValueHandling.Ignore,
        Converters = [.. GameContentDefinitionProvider.ContentContainerConverters.Values.SelectMany(converters => converters)],
    });

    public static T Read<T>(string json) => (T)Read(typeof(T), json);

    public static object Read(Type type, string json)
    {
        using var reader = new JsonTextReader(new StringReader(json)) { SupportMultipleContent = true };
        // Deserialize returns null for empty text or a JSON null, and the null-forgiving operator
        // passes that on to the caller.
        return s_serializer.Deserialize(reader, type)!;
    }
}
