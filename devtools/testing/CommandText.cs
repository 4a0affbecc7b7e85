namespace Corvel.DevTools;

using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

/// <summary>Writes client commands as JSON, for logs and for other programs.</summary>
public static class CommandText
{
    static readonly JsonSerializerSettings Plain = new() { ContractResolver = new SettingsOnly() };
    static readonly JsonSerializerSettings WithTypes = new() { ContractResolver = new SettingsOnly(), TypeNameHandling = TypeNameHandling.All };

    public static string Write(IClientCommand command, bool withTypes = false) =>
        JsonConvert.SerializeObject(command, withTypes ? WithTypes : Plain);

    /// <summary>What a command carries along, such as the model of a screen, is only named: it may hold half of the game. A model of the rules has an id by which it can be asked for.</summary>
    sealed class SettingsOnly : DefaultContractResolver
    {
        protected override JsonContract CreateContract(Type type) =>
            IsSetting(type) ? base.CreateContract(type) : new JsonStringContract(type) { Converter = new NameConverter() };

        static bool IsSetting(Type type) => typeof(IClientCommand).IsAssignableFrom(type) || type.IsValueType || type == typeof(string) || type == typeof(object)
            || (typeof(IEnumerable).IsAssignableFrom(type) && !typeof(IViewModel).IsAssignableFrom(type));
    }

    sealed class NameConverter : JsonConverter
    {
        public override bool CanRead => false;

        public override bool CanConvert(Type objectType) => true;

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
        {
            if (value is not IModel { RefId: not 0 } model)
            {
                writer.WriteValue(value?.GetType().FullName);
                return;
            }
            writer.WriteStartObject();
            writer.WritePropertyName("Model");
            writer.WriteValue(model.RefId);
            writer.WritePropertyName("Definition");
            writer.WriteValue(model.GetType().GetProperty("DefinitionId")?.GetValue(model) as string);
            writer.WriteEndObject();
        }

        public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
