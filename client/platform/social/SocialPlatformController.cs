namespace Corvel.Common;

using Orlend.Externals.SocialPlatforms;

/// <summary>Knows the player's other game by its public profile.</summary>
public sealed class SocialPlatformController : SocialPlatformControllerBase<PlayerDiscoverable>;
