/*
 * Shows one of three signs on an enemy: the turns left, an icon for enemies that cannot attack, or
 * the sign of a ready ability. ToggleAbilityReadyVisuals picks the sign, and SetActionTimerValue
 * sets the number and its background without changing which sign is shown. Init stores the model
 * that the other steps read, so it comes first.
 */
namespace Corvel.Battle.HUD;

using System.Globalization;
using System.Numerics;

/// <summary>The badge with the turns until an enemy acts; another sign for those that never do, or that prepare their ability.</summary>
public sealed class EnemyActionTimer : Component, IEnemyActionTimer
{
    [Setting] Rectangle _actionTimerRect = null!;
    [Setting] Text _actionTimerTxt = null!;
    [Setting] SceneObject _actionTimerNormalBackground = null!;
    [Setting] SceneObject _actionTimerCriticalBackground = null!;
    [Setting] SceneObject _nonAttackingEnemyIcon = null!;
    [Setting] float _actionTimerFlashScale = 2;
    [Setting] float _actionTimerFlashScaleUpTimeSec = 0.1f;
    [Setting] SceneObject _abilityReadyVisuals = null!;
    EnemyBattleModel _battleModel = null!;

    public void Init(EnemyBattleModel battleModel, EnemyBattleModelState state)
    {
        _battleModel = battleModel;
        ToggleAbilityReadyVisuals(battleModel.IntendsToUseAbility);
        if (battleModel.CanAttack) SetActionTimerValue(state.CurrentActionTimer);
    }

    public void AlterActionTimer(ActionTimerAlterationReceipt receipt)
    {
        // A receipt for another enemy throws before anything on the badge has changed.
        if (receipt.EntityId != _battleModel.LocalId)
            throw new ArgumentException($"Applying AlterActionTimerReceipt of id {receipt.EntityId} to battle model id {_battleModel.LocalId} is not supported");
        SetActionTimerValue(receipt.ResultingActionTimer);
        // The new number stands at once; by default the badge then swells to scale 2 in 0.1 s and
        // returns to 1 in the same time.
        var badge = _actionTimerRect.Owner;
        new TweenSequence { Target = badge }
            .Append(badge.ScaleTo(new(_actionTimerFlashScale), _actionTimerFlashScaleUpTimeSec))
            .Append(badge.ScaleTo(Vector3.One, _actionTimerFlashScaleUpTimeSec));
    }

    public void ToggleAbilityReadyVisuals(bool isReady)
    {
        _abilityReadyVisuals.SetActive(isReady);
        // A ready ability hides both other signs; otherwise CanAttack decides between them, so
        // exactly one of the three is on.
        _actionTimerRect.Owner.SetActive(!isReady && _battleModel.CanAttack);
        _nonAttackingEnemyIcon.SetActive(!isReady && !_battleModel.CanAttack);
    }

    public void SetActionTimerValue(int newValue)
    {
        // 1 or 0 turns left get the critical background, 2 or more the normal one.
        var isCritical = newValue < 2;
        _actionTimerCriticalBackground.SetActive(isCritical);
        _actionTimerNormalBackground.SetActive(!isCritical);
        _actionTimerTxt.Value = newValue.ToString(CultureInfo.InvariantCulture);
    }
}
