namespace Corvel.UI.Adventure;

using System.Globalization;

/// <summary>One land of a book, and how much has been found there.</summary>
public sealed class BookLandViewModel(AdventureStageDefinition stage, CampaignDetails details, ILocalizationProvider localization) : IViewModel
{
    readonly IReadOnlyList<RewardSnapshot> _finds = GetFinds(stage);

    public string Name => localization.Get(stage.TitleLocalizationId!);

    public string Found => string.Create(CultureInfo.CurrentCulture, $"{_finds.Count(details.ClaimedStepRewards.Contains)}/{_finds.Count}");

    public bool HasEnd { get; } = stage.Nodes?.Any(static node => node.NodeType == AdventureNodeType.End) == true;

    /// <summary>The player has come to the end that is there.</summary>
    public bool IsEndReached => details.EndedStageIds.Contains(stage.Id);

    public static IReadOnlyList<RewardSnapshot> GetFinds(AdventureStageDefinition stage) =>
    [
        .. from node in stage.Nodes ?? []
           from step in node.NodeStepDefinitions ?? []
           where step.NodeStepType == NodeStepType.ClaimReward
           select new RewardSnapshot(node.Id, step.Id),
    ];
}
