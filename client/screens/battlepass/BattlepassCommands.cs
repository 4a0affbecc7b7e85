namespace Corvel.UI.Battlepass;

/// <summary>Shows the first pass of another category.</summary>
public sealed record SelectBattlepassCategoryClientCommand : IClientCommand
{
    public string NavigationId = "";
}

/// <summary>Shows another pass of the same category.</summary>
public sealed record SelectBattlepassClientCommand : IClientCommand
{
    public string NavigationId = "";
}

/// <summary>Takes the reward of a milestone, or tells why that cannot be done.</summary>
public sealed record SelectBattlepassMilestoneRewardClientCommand : IClientCommand
{
    public BattlepassMilestoneRewardViewModel? RewardViewModel;
}

/// <summary>Goes to the season ticket.</summary>
public sealed record OpenBattlepassClientCommand(string BattlepassId) : IClientCommand
{
    /// <summary>Whichever pass comes first.</summary>
    public OpenBattlepassClientCommand() : this("")
    {
    }

    public string BattlepassId = BattlepassId;
}
