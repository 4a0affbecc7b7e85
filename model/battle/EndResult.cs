/*
 * Holds how a battle ended; without a given condition it reads None.
 */
namespace Corvel.Model.Battle;

public class EndResult
{
    public EndResult()
    {
    }

    public EndResult(EndCondition endCondition) => EndCondition = endCondition;

    public virtual EndCondition EndCondition { get; }
}
