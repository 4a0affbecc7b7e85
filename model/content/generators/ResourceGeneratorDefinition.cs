namespace Corvel.Model.Ged;

/// <summary>What a resource generator makes, holds and costs at one of its levels.</summary>
[ContentType("ResourceGenerator", "Balancing", "{ContentType}", true)]
public sealed class ResourceGeneratorDefinition : IGameDataEntry, IRewardAmountProvider
{
    /// <summary>The groups of rewards, each of which fills up in its own time.</summary>
    public const int RewardTypeCount = 3;

    public string Id { get; init; } = null!;

    /// <summary>Shared by all levels of a generator.</summary>
    public string Name { get; init; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int Level { get; init; }

    /// <summary>A claim pays no more than what is made in this time.</summary>
    [NumberRange(0, int.MaxValue)]
    public int DurationInMinutes { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int ClaimDelayInSeconds { get; init; }

    /// <summary>The item that pays for the next level.</summary>
    public string? UpgradeCostItem { get; init; }

    public FixedPoint UpgradeCostAmount { get; init; }

    /// <summary>The items of the first group, with the amounts made in <see cref="Time0"/> hours.</summary>
    public string? GeneratorRewards0 { get; init; } = "";

    [NumberRange(0, int.MaxValue)]
    public int Time0 { get; init; }

    public string? GeneratorRewards1 { get; init; } = "";

    [NumberRange(0, int.MaxValue)]
    public int Time1 { get; init; }

    public string? GeneratorRewards2 { get; init; } = "";

    [NumberRange(0, int.MaxValue)]
    public int Time2 { get; init; }

    public string GetRewardString(int i) => i switch
    {
        0 => GeneratorRewards0,
        1 => GeneratorRewards1,
        2 => GeneratorRewards2,
        _ => throw new InvalidOperationException($"Tried to get reward string for {i} max {RewardTypeCount}"),
    } ?? "";

    /// <summary>The hours in which the group makes its amounts.</summary>
    public int Timer(int i) => i switch
    {
        0 => Time0,
        1 => Time1,
        2 => Time2,
        _ => throw new InvalidOperationException($"Tried to get timer for {i} max {RewardTypeCount}"),
    };

    public InventoryItemCollection GetRewardType(int i, IContentManager contentManager)
    {
        if (i >= RewardTypeCount)
            throw new InvalidOperationException($"Tried to get reward {i} maximum is {RewardTypeCount}");
        return InventoryParser.CreateLocalOnlyInventoryFromString(GetRewardString(i), contentManager, null);
    }

    public InventoryItemCollection GetAllRewards(IContentManager contentManager)
    {
        var all = new InventoryItemCollection();
        for (var i = 0; i < RewardTypeCount; i++)
        {
            var group = GetRewardType(i, contentManager);
            foreach (var item in group.Entries)
                all.Add(item, group.GetAmount(item));
        }
        return all;
    }

    public bool HasReward(string id, IContentManager contentManager) =>
        GetAllRewards(contentManager).FindInventoryItem(id) is not null;

    public long GetRewardAmount(string id, IContentManager contentManager)
    {
        var rewards = GetAllRewards(contentManager);
        return rewards.FindInventoryItem(id) is { } item ? rewards.GetAmount(item) : 0;
    }
}
