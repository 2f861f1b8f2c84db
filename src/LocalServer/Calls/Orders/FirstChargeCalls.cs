using System.Collections;

namespace Keepfall.LocalServer;

static class FirstChargeCalls
{
    [Call]
    static Hashtable GetFirstPayGift(Player player) => player.Get<FirstCharge>().Claim().ToTable();
}
