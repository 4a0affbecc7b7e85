namespace Corvel.Model.Battle.Ability.Selector.Filter;

public static class TargetFilterHelper
{
    /// <summary>Whether owner and targets are on one side. Relics and special gems are on that of the characters.</summary>
    public static bool IsTargetFriendly(Type ownerType, Type targetType) =>
        ownerType.IsAssignableTo(targetType)
        || (ownerType.IsAssignableTo(typeof(AbilityOwner)) && targetType == typeof(CharacterBattleModel));
}
