namespace Corvel.UI;

using System.ComponentModel;

/// <summary>Knows what other players are called and look like. Templates ask by their public ids: "Find.Name".</summary>
public sealed class Neighbours : IViewModel
{
    [Inject] PlayerDiscoveryController _profiles = null!;
    [Inject] ICharacterProvider _characters = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] ILocalizationProvider _texts = null!;

    /// <summary>Avatars are portraits of heroes. A newer game may have some that this one does not know.</summary>
    public static FactionColor GetCraft(string avatar, ICharacterProvider characters) =>
        characters.Definitions.FirstOrDefault(hero => hero.PortraitImagePath == avatar)?.Faction ?? default;

    public Neighbour Find(Guid publicId) => new(publicId, _profiles.GetDiscoveryResult(publicId), _characters, _gameData, _texts);
}

/// <summary>Somebody as far as they are known yet. It tells when the profile has arrived.</summary>
public sealed class Neighbour(
    Guid publicId, IDiscoveryResult<PlayerDiscoverable> profile, ICharacterProvider characters, GameDataContainer gameData, ILocalizationProvider texts)
    : IViewModel, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged
    {
        add => profile.PropertyChanged += value;
        remove => profile.PropertyChanged -= value;
    }

    /// <summary>Whoever has given no name is told apart by a number.</summary>
    public TextWithLocale Name => profile.Discoverable is { DisplayName: { Length: > 0 } name, LanguageCode: var language }
        ? new(name, language)
        : new(texts.Get("Club.Neighbour", PlayerDetails.GetStableGuidHashCode(publicId)), CorvelLanguageCode.en_US);

    /// <summary>The name for a sentence of the game, where angle brackets would be marks.</summary>
    public string PlainName => Name.Value!.Replace("<", "", StringComparison.Ordinal).Replace(">", "", StringComparison.Ordinal);

    /// <summary>How far they have come in the story; 0 when nobody knows.</summary>
    public int Chapter => int.TryParse(profile.Discoverable?.StoryProgress?.Split('-')[0], out var chapter) ? chapter : 0;

    public bool HasChapter => Chapter > 0;

    public string AvatarPath => profile.Discoverable is { Avatar: { Length: > 0 } avatar } ? avatar : gameData.PlayerAvatarDefinitions[0].AvatarName!;

    public string BackPath => gameData.GetFullBackdropColorIconPath(Craft);

    public string FramePath => gameData.GetCharacterCardBorderPath(Craft);

    FactionColor Craft => Neighbours.GetCraft(AvatarPath, characters);
}
