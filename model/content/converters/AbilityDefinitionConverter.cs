/*
 * Builds an ability by walking a forward-only JSON reader, with a method for each level of
 * nesting, from the ability through its trigger and effect groups down to single effects. Each
 * object method loops over TryReadMember and sets the members it knows; absent ones keep the
 * defaults of the new object. A case has to use up exactly the value of its member, since the
 * reader can't go back and the next turn expects the next member or the end of the object.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Reads abilities; the arguments of selectors and effects stay as they are until a battle needs them.</summary>
public sealed class AbilityDefinitionConverter : ContentConverter<AbilityDefinition>
{
    /// <summary>
    /// The serializer is not needed, as all is read by hand, so ReadAbilityDefinition can also be
    /// called with a reader alone.
    /// </summary>
    protected override AbilityDefinition Read(JsonReader reader, JsonSerializer serializer) => ReadAbilityDefinition(reader);

    public static AbilityDefinition ReadAbilityDefinition(JsonReader reader)
    {
        var ability = new AbilityDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": ability.Id = reader.ReadAsString()!; break;
                case "Name": ability.Name = reader.ReadAsString()!; break;
                case "Level": ability.Level = reader.ReadInt32OrZero(); break;
                case "SlotId": ability.SlotId = reader.ReadAsEnum<SlotId>(); break;
                case "Effects": ability.Effects = ReadAbilityEffects(reader); break;
                case "IconName": ability.IconName = reader.ReadAsString(); break;
                // Skip passes over the whole value, nested objects and arrays included; without
                // it, the loop would run into the inside of an unknown member.
                default: reader.Skip(); break;
            }
        }
        return ability;
    }

    public static AbilityEffects ReadAbilityEffects(JsonReader reader)
    {
        var effects = new AbilityEffects();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "TriggerDefinition": effects.TriggerDefinition = ReadTriggerDefinition(reader); break;
                case "EffectGroups": effects.EffectGroups = ReadEffectGroupDefinitions(reader); break;
                default: reader.Skip(); break;
            }
        }
        return effects;
    }

    public static TriggerDefinition ReadTriggerDefinition(JsonReader reader)
    {
        var trigger = new TriggerDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "TriggerId": trigger.TriggerId = reader.ReadAsEnum<TriggerId>(); break;
                case "TriggerCondition": trigger.TriggerCondition = reader.ReadAsString(); break;
                case "ReactionPriority": trigger.ReactionPriority = reader.ReadInt32OrZero(); break;
                // Member names are matched with case, so both spellings of "if" have to be listed
                // for either to be read.
                case "ExecuteEvenIfOwnerDead" or "ExecuteEvenifOwnerDead":
                    trigger.ExecuteEvenIfOwnerDead = reader.ReadBooleanOrFalse();
                    break;
                default: reader.Skip(); break;
            }
        }
        return trigger;
    }

    public static List<EffectGroupDefinition> ReadEffectGroupDefinitions(JsonReader reader) =>
        ReadObjects(reader, ReadEffectGroupDefinition);

    public static EffectGroupDefinition ReadEffectGroupDefinition(JsonReader reader)
    {
        var group = new EffectGroupDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                // Read without regard to case, unlike the member names themselves.
                case "TargetSelectorId": group.TargetSelectorId = ReadInAnyCase<TargetSelectorId>(reader); break;
                case "TargetCount": group.TargetCount = reader.ReadInt32OrZero(); break;
                case "SelectorArguments": group.SelectorArguments = ReadTree(reader); break;
                case "CanSelectDeadTargets": group.CanSelectDeadTargets = reader.ReadBooleanOrFalse(); break;
                case "EffectDefinitions": group.EffectDefinitions = ReadEffectDefinitions(reader); break;
                case "Condition": group.Condition = reader.ReadAsString(); break;
                case "FinishExecutionEvenIfOwnerDead" or "FinishExecutionEvenifOwnerDead":
                    group.FinishExecutionEvenIfOwnerDead = reader.ReadBooleanOrFalse();
                    break;
                case "TargetFilterPriorityExpressions":
                    group.TargetFilterPriorityExpressions = reader.ReadStringArray();
                    break;
                default: reader.Skip(); break;
            }
        }
        return group;
    }

    public static List<EffectDefinition> ReadEffectDefinitions(JsonReader reader) =>
        ReadObjects(reader, ReadEffectDefinition);

    public static EffectDefinition ReadEffectDefinition(JsonReader reader)
    {
        var effect = new EffectDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "EffectId": effect.EffectId = ReadInAnyCase<EffectId>(reader); break;
                case "Arguments": effect.Arguments = ReadTree(reader); break;
                default: reader.Skip(); break;
            }
        }
        return effect;
    }

    /// <summary>
    /// Expects the reader just before an array and leaves it on the closing bracket. For an array
    /// of two objects it passes over StartArray, calls readObject at each StartObject and stops at
    /// EndArray with two items; an empty array gives an empty list. readObject has to stop on the
    /// end of its own object, or the items after it would be misread. Null or a plain value in
    /// place of an object throws.
    /// </summary>
    static List<T> ReadObjects<T>(JsonReader reader, Func<JsonReader, T> readObject)
    {
        var objects = new List<T>();
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            if (reader.TokenType == JsonToken.StartObject)
                objects.Add(readObject(reader));
            else if (reader.TokenType != JsonToken.StartArray)
                throw new JsonReaderException($"Unexpected token type: {reader.TokenType}");
        }
        return objects;
    }

    static T ReadInAnyCase<T>(JsonReader reader) where T : struct, Enum
    {
        // Moves from the member name to its value, which has to be a string.
        reader.Read();
        // A name the enum doesn't have throws here instead of turning into a default value.
        return Enum.Parse<T>((string)reader.Value!, ignoreCase: true);
    }

    /// <summary>
    /// Keeps the arguments as a JSON tree. Load takes in the object up to its closing brace, where
    /// the calling member loop can go on; a value that is not an object, null included, throws.
    /// </summary>
    static JObject ReadTree(JsonReader reader)
    {
        reader.Read();
        return JObject.Load(reader);
    }
}
