/*
 * Pairs an attack's damage with an origin id; either may be null.
 */
namespace Corvel.Model.Battle.Damage;

public interface IAttack
{
    IDamageComposite? Damage { get; }

    string? OriginId { get; }
}
