namespace Corvel.Model.Ged;

/// <summary>The heroes that a node may offer.</summary>
public interface IPortalAddCharacterNodeSettings
{
    List<string>? Tiers { get; }

    int MinLevel { get; }

    int MaxLevel { get; }

    int RarityOffset { get; }
}
