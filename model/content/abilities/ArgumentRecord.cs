namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Turns the free-form arguments of selectors and effects into their typed records.</summary>
static class ArgumentRecord
{
    /// <summary>Reads and checks the record; <paramref name="ownerId"/> names the selector or effect in the error.</summary>
    public static T Read<T>(JObject arguments, string ownerId) where T : IValidData
    {
        var record = arguments.ToObject<T>()!;
        try
        {
            record.ThrowIfInvalid();
        }
        catch (ArgumentException fault)
        {
            throw new ArgumentException(
                $"Couldn't deserialize type {typeof(T).FullName} from effect id {ownerId} "
                + $"and json {arguments.ToString(Formatting.None)}.", fault);
        }
        return record;
    }
}
