namespace Corvel.Model.Migration;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

/// <summary>Finds parts of a save that may be missing or of another kind.</summary>
public static class PlayerModelMigrationHelper
{
    /// <summary>Follows the names between the points; false unless everything on the way and the end are there.</summary>
    public static bool TryGetValue<TValue>(this JToken? origin, string path, [NotNullWhen(true)] out TValue? value)
        where TValue : JToken
    {
        var token = origin;
        foreach (var key in path.Split('.'))
            token = (token as JObject)?[key];
        value = token as TValue;
        return value is not null;
    }

    public static string? TextAt(this JToken? origin, string path) =>
        origin.TryGetValue<JValue>(path, out var value) ? value.Value<string>() : null;

    /// <summary>0 when it is missing: members with their default value are not saved.</summary>
    public static long NumberAt(this JToken? origin, string path) =>
        origin.TryGetValue<JValue>(path, out var value) && value.Type == JTokenType.Integer ? value.Value<long>() : 0;

    public static bool FlagAt(this JToken? origin, string path) =>
        origin.TryGetValue<JValue>(path, out var value) && value.Type == JTokenType.Boolean && value.Value<bool>();
}
