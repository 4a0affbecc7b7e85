namespace Corvel.Model.Migration;

using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using JsonSerializer = Orlend.Sdk.Serializers.JsonSerializer;

/// <summary>
/// One step from a version of a saved model to the next, as an edit of its JSON. What a save does not have, or has in
/// another shape, is left alone.
/// </summary>
public abstract class SavedModelMigration<TModel>(string from, string to) : IModelMigration<TModel> where TModel : IModel
{
    public Version[] MigratesFrom { get; } = [Version.Parse(from)];

    public Version MigratesTo { get; } = Version.Parse(to);

    public byte[] Migrate(byte[] data, IModelMigrationContext context)
    {
        var serializer = (JsonSerializer)context.Serializer;
        // Texts that look like dates have to stay the texts they are.
        using var reader = new JsonTextReader(new StringReader(Encoding.UTF8.GetString(serializer.ExtractPayload(data))))
        {
            DateParseHandling = DateParseHandling.None,
        };
        var root = JObject.Load(reader);
        Migrate(root, serializer, context.LoggingService);
        return serializer.Pack(typeof(TModel), Encoding.UTF8.GetBytes(root.ToString()));
    }

    protected abstract void Migrate(JObject root, JsonSerializer serializer, ILoggingService log);

    /// <summary>Reads a part of the save as the model that it is.</summary>
    protected static T Read<T>(JToken token, JsonSerializer serializer) =>
        serializer.Deserialize<T>(Encoding.UTF8.GetBytes(token.ToString(Formatting.None)))!;
}
