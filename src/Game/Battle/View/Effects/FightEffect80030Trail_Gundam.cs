namespace Keepfall.Game;

/// <summary>A trail that opens and ends after one pass of its idle animation.</summary>
public sealed class FightEffect80030Trail_Gundam : RigEffect
{
    const int Track = 2;

    public override void MyStart() => PlayOnce(Track, "open", () => PlayOnce(Track, "open_Idel", MyStop));

    public override void MyStop()
    {
        Rig.Clear(Track);
        End();
    }
}
