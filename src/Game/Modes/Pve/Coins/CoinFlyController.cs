using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets coins jump out of a monster and fly to the counter, which grows once the last has arrived.</summary>
static class CoinFlyController
{
    /// <summary>Where the coins land, in the fight's world.</summary>
    const float Ground = -5;

    /// <summary>By type: units a second of the fall and of the hop.</summary>
    public static float[][] speeds = [];

    /// <summary>By type: from where to where beside the monster they land.</summary>
    public static float[][] landings = [];

    /// <summary>How high above the monster they jump.</summary>
    public static float rise;

    /// <param name="goldShowRate">The coins that each one in flight stands for.</param>
    public static void Load(CreateCoinType type, Vector3 monster, int coins, float goldShowRate, GWNewPveTopUIController counter)
    {
        var speed = Of(speeds, "不存在该类型的速度 ");
        var range = Of(landings, "不存在该类型的范围 ");
        var flying = (int)(coins / goldShowRate);
        for (var i = flying; i > 0; i--) Create("CoinChallengeCoin");
        if (type != CreateCoinType.Box) return;
        flying++;
        Create("CoinChallengeBox");

        void Create(string template)
        {
            var way = Rng.Range(range[0], range[1]) * (Rng.Unit > .5f ? 1 : -1);
            var coin = Assets.Load<Template>("ui", "fight", template).Create(counter.coinFlights).Get<CoinFlyComponent>()!;
            coin.callBack = Arrive;
            coin.SetData(
                OnCanvas(monster), OnCanvas(monster + new Vector3(way / 4, rise, 0)), OnCanvas(monster with { X = monster.X + way, Y = Ground }),
                counter.coinIcon.GetCenterPos().XY(), speed);
        }

        float[] Of(float[][] values, string missing) =>
            (int)type < values.Length ? values[(int)type] : throw new ArgumentOutOfRangeException(nameof(type), $"{missing}{type}");

        void Arrive()
        {
            if (--flying > 0) return;
            ZSoundTool.PlaySound("Coin_Up");
            counter.SetCoinChallenge(coins);
        }

        static Vector2 OnCanvas(Vector3 place) => TrasformTool.WorldPostionToCanvas(place, ZUITool.instance!.ACanvas).XY();
    }
}
