using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the contents of a chest in the studio, one after the other.</summary>
public sealed class CubeSamples : Component
{
    public CubeAwardTemp template = null!;

    /// <summary>Items and counts: 1000100,50|1000200,5.</summary>
    public string prizes = "";

    protected override void OnStart()
    {
        SamplePlayer.Enter();
        StartRoutine(Show());
    }

    IEnumerator Show()
    {
        foreach (var prize in Prize.StrToPrizeList(prizes))
        {
            var cube = template.Object.Copy(Object).Get<CubeAwardTemp>()!;
            cube.Load(prize);
            cube.PlayEff();
            yield return new WaitSeconds(.15f);
        }
    }
}
