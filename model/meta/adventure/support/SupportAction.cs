namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

public enum SupportActionType
{
    None = 0,
    ResetCampaign = 1,

    /// <summary>The quest.</summary>
    CompleteQuest = 2,

    /// <summary>Relics to add, then relics to remove, each separated by single blanks.</summary>
    ModifyRelics = 3,

    /// <summary>A node of the current stage.</summary>
    CompleteNode = 4,

    /// <summary>Characters to add, then ref ids of allies to remove, each separated by commas.</summary>
    ModifyAllies = 5,
}

/// <summary>Something that customer support does to a campaign when the player opens it next.</summary>
public sealed class SupportAction
{
    [JsonProperty]
    string[] _parameters = [];

    public SupportAction()
    {
    }

    public SupportAction(SupportActionType type, params string[] parameters)
    {
        type.ThrowIfNotDefined(nameof(type));
        parameters.ThrowIfNull(nameof(parameters));
        Type = type;
        _parameters = [.. parameters];
    }

    public SupportActionType Type { get; set; }

    /// <summary>What they mean is said at the type.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> Parameters => _parameters;
}
