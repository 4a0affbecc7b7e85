/*
 * Builds one adventure quest from its JSON record, setting a property for each known member
 * TryReadMember delivers, in whatever order they come, and leaving a property as constructed when
 * its member is absent.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

public sealed class AdventureQuestDefinitionConverter : ContentConverter<AdventureQuestDefinition>
{
    protected override AdventureQuestDefinition? Read(JsonReader reader, JsonSerializer serializer)
    {
        // This has to come before the loop, as TryReadMember would read on past the null into
        // whatever follows it.
        if (reader.TokenType == JsonToken.Null) return null;
        var quest = new AdventureQuestDefinition();
        while (reader.TryReadMember(out var member))
        {
            switch (member)
            {
                case "Id": quest.Id = reader.ReadAsString()!; break;
                case "QuestTitleLocalizationId": quest.QuestTitleLocalizationId = reader.ReadAsString(); break;
                case "QuestDescriptionLocalizationId": quest.QuestDescriptionLocalizationId = reader.ReadAsString(); break;
                // A null or unknown event name makes Enum.Parse throw.
                case "RuleEvent": quest.RuleEvent = reader.ReadAsEnum<GameEvent>(); break;
                case "RuleTags": quest.RuleTags = reader.ReadAsString(); break;
                // The member Reward fills RewardString, as text that is not parsed here.
                case "Reward": quest.RewardString = reader.ReadAsString(); break;
                case "RequiredProgress": quest.RequiredProgress = reader.ReadInt32OrZero(); break;
                default: reader.Skip(); break;
            }
        }
        return quest;
    }
}
