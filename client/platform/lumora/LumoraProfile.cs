/*
 * Keeps the platform player's values in memory, where setting one raises no event: LumoraService
 * assigns first, then calls the matching invoke method when listeners should hear of it.
 */
namespace Corvel.Lumora;

/// <summary>Filled by the service that owns it.</summary>
public sealed class LumoraProfile : ILumoraProfile
{
    public event Action HandleChanged = delegate { };

    public event Action PreferredLanguageChanged = delegate { };

    public string Id { get; set; } = "";

    public string AccessToken { get; set; } = "";

    public string Handle { get; set; } = "";

    public string PreferredLanguage { get; set; } = "";

    public void InvokeHandleChanged() => HandleChanged();

    public void InvokePreferredLanguageChanged() => PreferredLanguageChanged();
}
