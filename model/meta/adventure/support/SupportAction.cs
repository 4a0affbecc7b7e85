namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

public enum SupportActionType
{
    None = 0,
    ResetCampaign = 1,
    CompleteQuest = 2,
    ModifyRelics = 3,
    CompleteNode = 4,
    ModifyAllies = 5,
}

/// <summary>Something that customer support does to a campaign when the player opens it next. Only type and parameters are saved.</summary>
public class SupportAction
{
    [JsonProperty]
    string[] _parameters = [];

    public SupportAction()
    {
    }

    protected SupportAction(SupportActionType type, params string[] parameters)
    {
        parameters.ThrowIfNull(nameof(parameters));
        Type = type;
        _parameters = [.. parameters];
    }

    public SupportActionType Type { get; set; }

    /// <summary>In the order in which the action was made with them.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> Parameters => _parameters;
}

public sealed class ResetCampaignSupportAction() : SupportAction(SupportActionType.ResetCampaign);

public sealed class CompleteQuestSupportAction(string questId) : SupportAction(SupportActionType.CompleteQuest, questId);

/// <summary>Relics are separated by single blanks.</summary>
public sealed class ModifyRelicsSupportAction(string relicsToAdd, string relicsToRemove)
    : SupportAction(SupportActionType.ModifyRelics, relicsToAdd, relicsToRemove);

/// <summary>A node of the current stage.</summary>
public sealed class CompleteNodeSupportAction(string nodeId) : SupportAction(SupportActionType.CompleteNode, nodeId);

/// <summary>Characters to add and ref ids of allies to remove are separated by commas.</summary>
public sealed class ModifyAlliesSupportAction(string alliesToAdd, string allyRefIdsToRemove)
    : SupportAction(SupportActionType.ModifyAllies, alliesToAdd, allyRefIdsToRemove);
