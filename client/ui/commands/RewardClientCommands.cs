namespace Corvel.UI;

/// <summary>Takes what the screen offers.</summary>
public sealed class ClaimClientCommand : IClientCommand;

/// <summary>Takes everything that waited for the player.</summary>
public sealed class ClaimGenericRewardsClientCommand : IClientCommand;

/// <summary>Takes what a resource generator has made.</summary>
public sealed class ClaimDailyRewardClientCommand : IClientCommand
{
    public ClaimDailyRewardClientCommand()
    {
    }

    public ClaimDailyRewardClientCommand(string generatorName) => GeneratorName = generatorName;

    public string GeneratorName { get; set; } = "";
}
