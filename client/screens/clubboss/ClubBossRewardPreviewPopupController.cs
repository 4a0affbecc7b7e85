/*
 * Lists what each grade earns at the club's present boss tier, for a win or for a loss, and lets
 * the popup switch between the two. The controller flips the state in the view model and then
 * binds again, since ToggleState itself tells nobody that the pay has changed.
 */
namespace Corvel.UI;

public enum ClubBossRewardPopupState
{
    Win = 0,
    Loss = 1,
}

/// <summary>What the present boss pays to each rank, when it falls and when it stays.</summary>
public sealed class ClubBossRewardPreviewViewModel(ClubSharedModel clubModel, IContentManager contentManager) : IViewModel
{
    public ClubBossRewardPopupState PopupState { get; private set; }

    public bool IsLoss => PopupState == ClubBossRewardPopupState.Loss;

    /// <summary>
    /// Worked out anew at each read, so it follows both the state and the club's tier.
    /// </summary>
    public IEnumerable<ClubBossGradePay> Grades => Enum.GetValues<ClubBossRankingGrade>().Select(grade => new ClubBossGradePay(
        $"UI_ClubBoss[Icon_Grade_{grade}]",
        [.. InventoryParser.CreateLocalOnlyInventoryFromString(
            contentManager.GetGameData().GetClubBossPay(grade, clubModel.BossTier, bossDefeated: !IsLoss), contentManager, null).Entries]));

    public void ToggleState() => PopupState = IsLoss ? ClubBossRewardPopupState.Win : ClubBossRewardPopupState.Loss;
}

public sealed record ClubBossGradePay(string GradePath, IReadOnlyList<InventoryItem> Items) : IViewModel;

public sealed class ClubBossRewardPreviewPopupController : PopupController
{
    public void OnToggleState(ToggleClubBossRewardPreviewPopupClientCommand command)
    {
        ((ClubBossRewardPreviewViewModel)DataContext!.ViewModelInstance!).ToggleState();
        DataContext.Bind();
    }
}
