namespace Keepfall.Game;

/// <summary>What has named values: trees and units.</summary>
public interface IHasCollecter
{
    NFExpressionItem? GetExpression(string text);

    /// <summary>The value of a text that is a number or an arithmetic expression over named values.</summary>
    float GetExpressionVal(string text);

    void SetP<T>(string name, T val);

    /// <param name="noSec">Without what changes the unit's values for a time.</param>
    T? GetP<T>(string name, bool noSec = false);

    object? GetObjP(string name, bool noSec = false);

    NFUnit GetUnit();

    /// <summary>Whether it has a collecter of that name itself.</summary>
    bool HasCollecter(string name);

    NFCollecterBase? GetCollecter(string name);
}
