using System.Collections;

namespace Keepfall.Game;

/// <summary>The second level of the castle challenge: energy tanks once more, without a word.</summary>
sealed class NoviceCastleCore2 : NoviceCastleCore
{
    protected override int[] Parts => [EnergyTank];

    protected override int LastStep => 130003;

    protected override IEnumerator Lesson()
    {
        Report(130001);
        yield return WaitForStart();
        yield return PlaceTanks(3, isLate: static () => false);
        Report(130002);
        SuggestCrossbows((5, 3), (6, 3), (4, 6), (5, 6));
    }
}
