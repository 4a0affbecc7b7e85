namespace Corvel.Model.Characters.Promotion;

/// <summary>Tells whether a hero has any use for further copies.</summary>
public interface IPromotionQueryService
{
    bool IsAlreadyMaxPromoted(string definitionId);

    /// <summary>Whether the copies that the player owns are enough to bring one of them all the way.</summary>
    bool CouldBeMaxPromoted(string definitionId);

    bool CanAutoPromote(Func<ICharacterItem, bool> usingCharacterFilter);
}
