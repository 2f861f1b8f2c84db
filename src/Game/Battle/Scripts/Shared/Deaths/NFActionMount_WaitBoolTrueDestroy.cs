using System.Collections;

namespace Keepfall.Game;

/// <summary>Holds a destroyed unit until one of its values is true. A unit without that value goes at once.</summary>
public sealed class NFActionMount_WaitBoolTrueDestroy : NFDestoryAnim
{
    public string param = "";

    protected override void PlayDestroy(NFDestroyEvent? e) => HoldDuring(Wait());

    IEnumerator Wait()
    {
        while (!unit.GetDefP(param, true, noSec: true)) yield return null;
    }
}
