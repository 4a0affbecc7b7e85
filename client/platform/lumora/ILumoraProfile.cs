namespace Corvel.Lumora;

/// <summary>The player as the games platform knows them.</summary>
public interface ILumoraProfile
{
    /// <summary>Empty while nobody is signed in.</summary>
    string Id { get; }

    /// <summary>Such as "en-US".</summary>
    string PreferredLanguage { get; }
}
