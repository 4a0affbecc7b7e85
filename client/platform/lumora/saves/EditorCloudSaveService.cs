/*
 * Stores values as strings in Prefs, bytes in Base64 and text as it is, and has finished the work
 * before it returns a task.
 */
namespace Corvel.Lumora;

/// <summary>Keeps them on this device, where no platform carries them to others.</summary>
public sealed class EditorCloudSaveService : ILumoraCloudSaveService
{
    public Task DeleteKeyAsync(string key, CancellationToken cancellationToken)
    {
        Prefs.Delete(key);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Expects Base64, so text from SetStringAsync is to be read with GetStringAsync. An array
    /// without bytes is saved as a text of length zero and comes back as null.
    /// </summary>
    public Task<byte[]?> LoadAsync(string key, CancellationToken cancellationToken) =>
        Task.FromResult(Prefs.GetString(key) is { Length: > 0 } saved ? Convert.FromBase64String(saved) : null);

    public Task SaveAsync(string key, byte[] value, CancellationToken cancellationToken) => SetStringAsync(key, Convert.ToBase64String(value), cancellationToken);

    public Task SetStringAsync(string key, string value, CancellationToken cancellationToken)
    {
        Prefs.SetString(key, value);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Asks for the key itself, so a saved text of length zero is returned and only a missing key
    /// brings the default.
    /// </summary>
    public Task<string> GetStringAsync(string key, CancellationToken cancellationToken, string defaultValue) =>
        Task.FromResult(Prefs.Has(key) ? Prefs.GetString(key) : defaultValue);
}
