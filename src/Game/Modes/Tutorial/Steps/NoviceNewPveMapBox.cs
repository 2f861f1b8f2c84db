/*
 * Introduces the idle chest once it holds prizes: it goes to the map, shows the region's name, has
 * the hero talk about exploring alone, and leaves the emptying itself to the inherited
 * GetIdlePrizes.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Empties the idle chest for the first time.</summary>
sealed class NoviceNewPveMapBox : NoviceExploration
{
    const int Region = 1002;

    public override bool CanStart => IdleChestHasPrizes;

    public override IEnumerator MainTask()
    {
        yield return GoToMap();
        Screen.SetNameEffect(Language.Get(Region), 1.5f);
        yield return new WaitSeconds(.5f);
        yield return Talk("经过这几场战斗，我已经熟悉了战斗的方式，让我自己先试试！$0$3");
        yield return Talk("这样你不在的时候我也能自己去周边探索一下了。$0$3");
        yield return Talk("战利品我放在箱子里了，但是箱子容量有限，记得及时收取哦！$0$3");
        yield return GetIdlePrizes();
    }
}
