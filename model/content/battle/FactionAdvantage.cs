namespace Corvel.Model;

/// <summary>How one colour stands against another.</summary>
public enum FactionAdvantage
{
    Neutral = 0,
    Weak = 1,
    Strong = 2,
    SourceFactionMissing = 3,
}
