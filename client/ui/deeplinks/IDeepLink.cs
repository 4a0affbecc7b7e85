namespace Corvel.UI;

/// <summary>A way from one place to a screen elsewhere in the game.</summary>
public interface IDeepLink
{
    /// <summary>The states to enter, such as "MetaState,StoryState:Latest"; what follows a colon is told to the last screen.</summary>
    string DeepLinkAddress { get; }

    /// <summary>Must be open for the player; empty when none need be.</summary>
    string DeepLinkFeature { get; }

    IDeepLinkDefinition? DeeplinkDefinition { get; }

    bool IsMasterEnabled { get; }
}
