/*
 * Adds award and AI-action slots, and does nothing on a collision.
 */
namespace DOzazuDezuded;

public class EnemyBaseItem : AnimateItem, IAwards, IAIAction
{
    protected override void _Collide(CollideEvent collision)
    {
    }
}
