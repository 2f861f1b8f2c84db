/*
 * Plays the building side of a castle level. Each Think adds the energy gained since the last
 * call, then goes through the deck in order and builds each card that is affordable, ready and has
 * a free cell, picked at random.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A computer player of the castle challenge: builds the parts of a deck where they guard the roads that are under attack.</summary>
sealed class CastleBuilder(Hashtable level, List<int> deck)
{
    float energy = GamePara.pve_energy_start, lastTime;
    readonly Dictionary<int, float> readyAt = [];

    public int Built { get; private set; }

    public static List<int> DeckFor(Hashtable level) => [.. ZMethodTool.Split(level.GetVal("maincastle", ""), '|', 0)];

    public void Think(CastleCoreController mode)
    {
        // The divisor is the time per point: with recoverenergy 2.5, a gap of 5 adds 2.
        energy += (mode.AllRunTime - lastTime) / level.GetVal("recoverenergy", 1f);
        lastTime = mode.AllRunTime;
        foreach (var card in deck)
        {
            var part = NFCastleItemConfig.GetConfig(card)!;
            var cost = part.castleHS.GetVal("castlecorecost", 0);
            // A card not built yet counts as ready from time 0. Skipping instead of stopping lets
            // cheaper cards later in the deck be built.
            if (cost > energy || readyAt.GetValueOrDefault(card) > mode.AllRunTime) continue;
            var cells = new (int X, int Y)[200];
            var count = NFAutoAddCastleManager.Instance.CheckCanCreateCastle(TeamType.Left, card, cells);
            if (count == 0) continue;
            var (x, y) = cells[Rng.Range(0, count)];
            // Creation can still fail; then neither energy nor cooldown is charged.
            if (!NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, x, y, card, mode.GetLevel(card), ignoreCheck: false)) continue;
            energy -= cost;
            readyAt[card] = mode.AllRunTime + level.GetVal("cardcd", 0f);
            Built++;
        }
    }
}
