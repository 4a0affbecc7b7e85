namespace Corvel.Model.Gacha;

using System.Globalization;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>A tutorial step promises its character for a coming pull, unless the player has enough copies.</summary>
public sealed class TutorialGachaPullOverrideCommand : ModelCommand
{
    [JsonProperty]
    string OverrideCharacterDefinitionId = "";

    [JsonProperty]
    ModelRef<PlayerModel>? PlayerModel;

    [JsonProperty]
    string TutorialStepId = "";

    public TutorialGachaPullOverrideCommand()
    {
    }

    public TutorialGachaPullOverrideCommand(PlayerModel playerModel, string characterDefinitionId, string tutorialStepId)
    {
        playerModel.ThrowIfNull(nameof(playerModel));
        characterDefinitionId.ThrowIfNullOrEmpty(nameof(characterDefinitionId));
        tutorialStepId.ThrowIfNullOrEmpty(nameof(tutorialStepId));
        PlayerModel = playerModel.ToRef();
        OverrideCharacterDefinitionId = characterDefinitionId;
        TutorialStepId = tutorialStepId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = PlayerModel.GetRequired();
        var step = context.GetTutorialData().TutorialSteps.First(step => step.Id == TutorialStepId);
        if (!int.TryParse(step.Param2, NumberStyles.Integer, CultureInfo.InvariantCulture, out var enough))
            throw new InvalidOperationException(
                $"Missing parameter 2 from {step.Id}. StepType: {step.StepType} expected type: OverrideGacha");
        if (step.Param1 != OverrideCharacterDefinitionId)
            throw new InvalidOperationException($"Step {step.Id} does not promise {OverrideCharacterDefinitionId}.");
        if (player.MainInventory.GetAmountWithDefinitionId(OverrideCharacterDefinitionId) <= enough)
            player.GachaModel.AddTutorialOverride(OverrideCharacterDefinitionId);
    }
}
