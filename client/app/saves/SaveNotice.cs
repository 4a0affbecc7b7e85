namespace Corvel;

/// <summary>Lies over every screen while the disk takes no save, and says why.</summary>
public sealed class SaveNotice : Component
{
    /// <summary>As systems name a disk, or a player's part of it, that has no room left.</summary>
    static readonly int[] NoRoom = [28, 69, 122, unchecked((int)0x80070027), unchecked((int)0x80070070)];

    /// <summary>A disk that can only be read.</summary>
    static readonly int[] WriteProtected = [30, unchecked((int)0x80070013)];

    [Setting] SceneObject _strip = null!;
    [Setting] Text _text = null!;

    Exception? _shown;

    /// <param name="failure">None when all is well.</param>
    public void Show(Exception? failure, IocContainer services)
    {
        if (failure == _shown) return;
        _shown = failure;
        _strip.SetActive(failure is not null);
        if (failure is not null && services.GetSingleton<ILocalizationProvider>() is { } texts)
            _text.Value = texts.Get("Save.NotKept", texts.Get(ReasonOf(failure)));
    }

    /// <returns>The key of a text.</returns>
    public static string ReasonOf(Exception failure) => failure switch
    {
        IOException when NoRoom.Contains(failure.HResult) => "Save.NotKept.Full",
        UnauthorizedAccessException or DirectoryNotFoundException => "Save.NotKept.Locked",
        IOException when WriteProtected.Contains(failure.HResult) => "Save.NotKept.Locked",
        _ => "Save.NotKept.Unknown",
    };
}
