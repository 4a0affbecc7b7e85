/*
 * Puts a tutorial's character among the overrides of the player's gacha model. Execute finds the
 * step in the tutorial data, takes the limit of copies from Param2, holds the command's character
 * against Param1 and counts the copies in the main inventory before it adds the override.
 */
namespace Corvel.Model.Gacha;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>A tutorial step promises its character for a coming pull, unless the player has enough copies.</summary>
public sealed class TutorialGachaPullOverrideCommand : ModelCommand
{
    [JsonProperty("OverrideCharacterDefinitionId")] string _overrideCharacterDefinitionId = "";
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty("TutorialStepId")] string _tutorialStepId = "";

    public TutorialGachaPullOverrideCommand() { }

    public TutorialGachaPullOverrideCommand(PlayerModel playerModel, string characterDefinitionId, string tutorialStepId)
    {
        characterDefinitionId.ThrowIfNullOrEmpty(nameof(characterDefinitionId));
        tutorialStepId.ThrowIfNullOrEmpty(nameof(tutorialStepId));
        _playerModel = playerModel.ToRef();
        _overrideCharacterDefinitionId = characterDefinitionId;
        _tutorialStepId = tutorialStepId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        // First throws when no step has this id.
        var step = context.GetTutorialData().TutorialSteps.First(step => step.Id == _tutorialStepId);
        // Parsed with the invariant culture, so the same content gives the same number on each
        // machine; a missing or non-numeric Param2 ends the command here.
        if (!int.TryParse(step.Param2, NumberStyles.Integer, CultureInfo.InvariantCulture, out var enough))
            throw new InvalidOperationException(
                $"Missing parameter 2 from {step.Id}. StepType: {step.StepType} expected type: OverrideGacha");
        // The id travels inside the command, so it must match the content, which decides whom a
        // step may promise.
        if (step.Param1 != _overrideCharacterDefinitionId)
            throw new InvalidOperationException($"Step {step.Id} does not promise {_overrideCharacterDefinitionId}.");
        // A player above the limit causes no error: the command ends and adds nothing.
        if (player.MainInventory.GetAmountWithDefinitionId(_overrideCharacterDefinitionId) <= enough)
            player.GachaModel.AddTutorialOverride(_overrideCharacterDefinitionId);
    }
}
