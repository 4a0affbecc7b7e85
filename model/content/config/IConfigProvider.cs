namespace Corvel.Model.Ged;

/// <summary>Reads the configuration of the game by key.</summary>
public interface IConfigProvider : IContentProvider
{
    /// <summary>
    /// The value of a key that must exist. Values are 64-bit integers, fixed-point numbers, truth values and texts;
    /// any other type reads as its default.
    /// </summary>
    T GetConfig<T>(string id);

    /// <summary>False only when the key does not exist.</summary>
    bool TryFindConfig<T>(string id, out T value);

    string GetBasicGeneratorName();

    string GetBasicGeneratorUpgradeTokenId();

    string GetBulletinBoardUpgradeTokenId();

    int GetMaxLocalizationId();

    long GetGamingTableSlotCooldownDuration();

    string GetGamingTableSlotCooldownSkipPrice();

    int GetInitialGamingTableOpenSlotCount();
}
