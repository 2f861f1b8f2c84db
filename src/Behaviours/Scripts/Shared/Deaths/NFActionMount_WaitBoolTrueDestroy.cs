using System.Collections;

namespace Keepfall.Game;

/// <summary>Delays a destroyed unit's final stop until one of its values is true. Without that value there is no delay.</summary>
public sealed class NFActionMount_WaitBoolTrueDestroy : NFDestoryAnim
{
    public string param = "";

    protected override void PlayDestroy(NFDestroyEvent? e) => HoldDuring(Wait());

    IEnumerator Wait()
    {
        while (!unit.GetDefP(param, true, noSec: true)) yield return null;
    }
}
