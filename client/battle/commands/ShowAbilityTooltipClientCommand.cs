namespace Corvel.Battle;

/// <summary>Explains what a hero or an enemy can do.</summary>
public sealed class ShowAbilityTooltipClientCommand : IClientCommand
{
    public ShowAbilityTooltipClientCommand(string entityLocalId, bool entityIsCharacter)
    {
        if (string.IsNullOrEmpty(entityLocalId)) throw new ArgumentNullException(nameof(entityLocalId));
        (EntityLocalId, EntityIsCharacter) = (entityLocalId, entityIsCharacter);
    }

    public string EntityLocalId { get; }

    /// <summary>A hero of the battle team; else an enemy.</summary>
    public bool EntityIsCharacter { get; }
}
