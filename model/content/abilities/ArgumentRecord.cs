namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

/// <summary>Turns the free-form arguments of selectors and effects into their typed records.</summary>
public static class ArgumentRecord
{
    static readonly DefaultContractResolver Contracts = new();

    /// <summary>The arguments that a record takes, as the content names them.</summary>
    public static IEnumerable<(string Name, Type Type)> Describe(Type record) =>
        from property in ((JsonObjectContract)Contracts.ResolveContract(record)).Properties
        where property is { Ignored: false, Writable: true }
        select (property.PropertyName!, property.PropertyType!);

    /// <summary>Reads and checks the record; <paramref name="ownerId"/> names the selector or effect in the error.</summary>
    internal static T Read<T>(JObject arguments, string ownerId) where T : IValidData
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
