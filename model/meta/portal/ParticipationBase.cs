namespace Corvel.Model;

/// <summary>What somebody carries from battle to battle. 1 is full; nobody lives at 0 health.</summary>
public abstract class ParticipationBase
{
    public FixedPoint HealthPercentage { get; set; }

    public FixedPoint ManaPercentage { get; set; }
}
