namespace Corvel.Model.Battle.Enemy;

/// <summary>What the player's team gets from each gem projectile.</summary>
public interface IBattleTeamCollisionHandler
{
    /// <summary>Gives mana to the living characters of the projectile's colour, less when it missed every enemy.</summary>
    List<ManaAlterationReceipt> OnGemCollision(GemProjectile projectile, bool collided);

    /// <summary>The characters of the colour, the dead ones included.</summary>
    List<IBattleEntity> GetCharactersByFaction(FactionColor faction);
}
