namespace Corvel.Model;

/// <summary>Tells whether a hero has any use for further copies.</summary>
public interface IPromotionQueryService
{
    bool IsAlreadyMaxPromoted(string definitionId);

    bool CouldBeMaxPromoted(string definitionId);
}
