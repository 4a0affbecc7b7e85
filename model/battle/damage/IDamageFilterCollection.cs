namespace Corvel.Model.Battle.Damage;

public interface IDamageFilterCollection
{
    /// <summary>Sends the damage through the filters of the phases, in the order in which the phases are given.</summary>
    IDamageComposite Apply(IDamageComposite damageComposite, params ReadOnlySpan<DamagePipelinePhase> phases);
}
