namespace Brox.Sdk;

/// <summary>Keeps saved models by their ids; the empty id is the player's own model.</summary>
public interface IStorageService
{
    /// <summary>Empty when nothing is stored.</summary>
    byte[] LoadModel(string id);

    /// <summary>None when there is no copy that may be used.</summary>
    byte[]? GetModelChecksum(string id);

    void DeleteModel(string id);
}
